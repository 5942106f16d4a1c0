import type { ReactNode } from 'react'
import { Looping } from '@/platform/looping'

const swing: [number, string][] = [
  [0, '0deg'],
  [0.17, '-12deg'],
  [0.25, '12deg'],
  [0.31, '-8deg'],
  [0.36, '0deg'],
  [1, '0deg'],
]

/** Shakes its content every few seconds while active. */
export const Wobble = ({ isActive, children }: { isActive: boolean; children: ReactNode }) => (
  <Looping property="rotate" frames={swing} duration={2500} isActive={isActive}>
    {children}
  </Looping>
)
