import { style } from '@vanilla-extract/css'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { borderWidths, colors, radii } from '~/kit/styles/tokens'

export const chips = wrappingRow

/** Somebody who mustn’t come in. */
export const match = style({ outline: `${borderWidths.fat} solid ${colors.negative}`, borderRadius: radii.full })
