import { createContext } from 'react'

/**
 * True inside a dialog whose request is under way. It can't be taken back, so the dialog's buttons are disabled until the
 * response.
 */
export const Sending = createContext(false)
