// Config plugin: what the generated Android and iOS projects need beyond the fields of app.config.ts.
const { cpSync, readdirSync } = require('node:fs')
const { join } = require('node:path')
const { IOSConfig, withAndroidManifest, withDangerousMod, withXcodeProject } = require('expo/config-plugins')

const hostFolder = ({ projectRoot }) => join(projectRoot, 'host')

const withAndroidFiles = (config) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const assets = join(mod.modRequest.platformProjectRoot, 'app/src/main/assets')
      cpSync(hostFolder(mod.modRequest), assets, { recursive: true })
      return mod
    },
  ])

/** Since Android 11 an app sees only the other apps that it names. */
const withVisibleApps = (config, packages) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults
    const [queries = {}, ...others] = manifest.queries ?? []
    manifest.queries = [{ ...queries, package: packages.map((name) => ({ $: { 'android:name': name } })) }, ...others]
    return mod
  })

/**
 * On tablets Android 16 ignores the portrait lock, unless an app for API 36 asks for the old behaviour. With API 37 it
 * can't ask any more.
 */
const withPortraitOnTablets = (config) =>
  withAndroidManifest(config, (mod) => {
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY'
    mod.modResults.manifest.application[0].property = [{ $: { 'android:name': name, 'android:value': 'true' } }]
    return mod
  })

/** Xcode flattens resources into the bundle's root, where the web view and Lottie look them up by name. */
const withIosFiles = (config) =>
  withXcodeProject(config, (mod) => {
    const { platformProjectRoot, projectName } = mod.modRequest
    const folder = join(projectName, 'Host')
    cpSync(hostFolder(mod.modRequest), join(platformProjectRoot, folder), { recursive: true })
    IOSConfig.XcodeUtils.ensureGroupRecursively(mod.modResults, 'Resources')
    const files = readdirSync(hostFolder(mod.modRequest), { recursive: true }).filter((name) => name.includes('.'))
    for (const file of files) {
      const resource = { filepath: join(folder, file), groupName: 'Resources', isBuildFile: true }
      IOSConfig.XcodeUtils.addResourceFileToGroup({ ...resource, project: mod.modResults })
    }
    return mod
  })

module.exports = (config, { visibleApps }) =>
  withIosFiles(withAndroidFiles(withPortraitOnTablets(withVisibleApps(config, visibleApps))))
