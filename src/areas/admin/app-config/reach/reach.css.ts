import { style } from '@vanilla-extract/css'

/** Names need more room than the button has. */
export const picker = style({ minWidth: 'min(320px, 100%)' })
