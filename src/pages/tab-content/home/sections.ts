import type { ComponentType } from 'react'
import { Banners } from './Banners'
import type { SectionProps } from './Section'
import { Shortcuts } from './Shortcuts'

/** The sections by the codes under which the server orders them. */
export const sections: Partial<Record<number, ComponentType<SectionProps>>> = {
  1: Banners,
  2: Shortcuts,
}
