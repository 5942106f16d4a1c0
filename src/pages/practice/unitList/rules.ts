import type { UnitProgress } from '@/core/api'
import { hd } from '@/core/style/scaling'

const FREE_UNITS = 3
export const isLocked = (index: number, isMember: boolean) => !isMember && index >= FREE_UNITS

export const isFinished = ({ finish_num, zsd_num }: UnitProgress) => finish_num === zsd_num

/** A unit without points has nothing left to do. */
export const percentDone = ({ finish_num, zsd_num }: UnitProgress) =>
  zsd_num === 0 ? 100 : (finish_num / zsd_num) * 100

// Lengths are design units.
export const RING = 166
/** The height of one row of the path. */
export const ROW = 320
export const rowsOf = (units: UnitProgress[]) => Math.ceil(units.length / 2)
const COLUMNS = hd([0, 262, 524, 262], [0, 300, 610, 300])
export const PATH_WIDTH = Math.max(...COLUMNS) + RING

/** The units lie on a path that winds down like a snake, two in a row. */
export const placeOf = (index: number) => ({ x: COLUMNS[index % 4] ?? 0, y: Math.floor(index / 2) * 290 })

const RIGHT = hd(525, 610)
const CORNER = 64

/** One row's path segment and its turn down to the next row, alternating right and left. */
export const connectorOf = (row: number) =>
  row % 2 === 0
    ? {
        lines: `M0 0H${RIGHT - CORNER}M${RIGHT} ${CORNER}V200`,
        corner: `M${RIGHT - CORNER} 0A${CORNER} ${CORNER} 0 0 1 ${RIGHT} ${CORNER}`,
      }
    : {
        lines: `M${CORNER} 0H${RIGHT - CORNER}M0 ${CORNER}V200`,
        corner: `M${CORNER} 0A${CORNER} ${CORNER} 0 0 0 0 ${CORNER}`,
      }
