import { type Family, refuse } from '../family'

/** By their paths on the resource host. */
const uploads = new Map<string, Buffer>()

export const uploadAt = (path: string) => uploads.get(path)

/** What the avatar upload page posts. */
export const uploadFamily: Family = {
  'POST /ask/avatar': ({ body }) => {
    const fname = String(body.name)
    const picture = Buffer.from(String(body.base64), 'base64')
    const isJpeg = picture[0] === 0xff && picture[1] === 0xd8
    if (!isJpeg || !/^[\w-]+-avatar-\d+\.jpg$/.test(fname)) refuse(400, 4000043, '这不是一张头像')
    uploads.set(`/app/${fname}`, picture)
    return { fname }
  },
}
