/*
 * Lays the title bar, seek bar and playback buttons over the video. It owns no playback state:
 * visibility, position and actions come from the player object, and touches go back to it or to
 * its controls.
 */
import { StyleSheet, View } from 'react-native'
import { sheet } from '@/core/style/sheet'
import { bottomShade, PlayPauseButton, PositionBar, TextButton, TimeText, TopBar } from '@/player/controlParts'
import { useDebouncedSeek } from '@/player/useDebouncedSeek'
import type { SyncPlayer } from './useSyncPlayer'

type Props = { player: SyncPlayer; name: string; speedLabel: string }

/** The two strips over the video. While they are hidden, the seek bar stays, invisible: it still takes drags. */
export function SyncControls({ player, name, speedLabel }: Props) {
  const { video, controls } = player
  const { playhead, duration } = video
  // Dragging calls this for each new value; the debounce keeps that from becoming a seek each
  // time.
  const seek = useDebouncedSeek(playhead)
  // A missing video keeps the controls up, so the way back stays reachable. The trial cut
  // overrides both, as its offer brings a title bar of its own.
  const isShown = (controls.isVisible || video.isMissing) && !player.isCut

  // Buttons are unmounted while hidden, because zero opacity alone would still let them take
  // touches. The row keeps its height, so the seek bar stays in place.
  return (
    <View style={[StyleSheet.absoluteFill, s.layer, !isShown && s.hidden]}>
      {isShown && <TopBar isLarge name={name} onBack={player.pressBack} />}
      <View style={[s.bottom, bottomShade]}>
        <PositionBar
          playhead={playhead}
          duration={duration}
          onSlidingStart={controls.cancelTimer}
          onValueChange={(seconds) => duration > 0 && seek(seconds)}
          onSlidingComplete={controls.hideLater}
          onTap={isShown ? undefined : () => controls.toggle(player.isActive)}
        />
        <View style={s.row}>
          {isShown && (
            <>
              <PlayPauseButton isPlaying={player.isActive} onPress={player.togglePlay} />
              <TimeText playhead={playhead} duration={duration} />
              <TextButton text={speedLabel} onPress={() => controls.setIsMenuOpen(true)} />
            </>
          )}
        </View>
      </View>
    </View>
  )
}

const s = sheet({
  layer: { justifyContent: 'flex-end', pointerEvents: 'box-none' },
  hidden: { opacity: 0 },
  bottom: { paddingTop: 40, paddingBottom: 20, paddingHorizontal: '2%', pointerEvents: 'box-none' },
  row: { flexDirection: 'row', alignItems: 'center', height: 72, paddingHorizontal: 16, pointerEvents: 'box-none' },
})
