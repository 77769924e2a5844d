import { colors } from '~/kit/styles/tokens'

/** Neighbours differ in lightness too, for those who see no colours and for paper. The last is for "Other". */
const palette = [
  colors.brand1,
  '#e69f2e',
  colors.brand2,
  '#5fb8ae',
  '#8e3b63',
  '#9dbcf3',
  colors.positive,
  colors.neutral500,
] as const

export const chartColor = (place: number): string => palette[place % palette.length] ?? colors.brand1
