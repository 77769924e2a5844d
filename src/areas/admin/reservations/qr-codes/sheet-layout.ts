import type { Resource } from '~/data/reservations/places/resource'
import type { PaperOrientation } from '~/platform/browser/printing'
import type { CodeSize, PrintStyle } from './print-style'

/** A page on paper, with the places whose codes it has. */
export interface CodeSheet {
  /** From 1. */
  index: number
  resources: readonly Resource[]
}

export interface SheetLayout {
  pageItemCount: number
  pageOrientation: PaperOrientation
  columns: number
  rows: number
  /** Of a sheet, in millimetres. */
  width: number
  height: number
  /** Nothing but the code and the name of its place. */
  isCodesOnly: boolean
}

const codesOnly: Record<CodeSize, number> = { small: 24, medium: 12, large: 6 }
const withMore: Record<CodeSize, number> = { small: 10, medium: 10, large: 4 }

/** Fits on the paper of most countries, with a margin for the printer. */
const [shortSide, longSide] = [190, 258]

/** Labels with a logo or a text are about twice as wide as high. */
const widthOfHeight = (isCodesOnly: boolean) => (isCodesOnly ? 1 : 1.8)

export function layOutSheet({ size, codesPerPage, callToActionText }: PrintStyle, hasLogo: boolean): SheetLayout {
  const isCodesOnly = !hasLogo && !callToActionText.trim()
  const pageItemCount = codesPerPage || (isCodesOnly ? codesOnly : withMore)[size]
  const pageOrientation = !isCodesOnly && size === 'large' ? 'landscape' : 'portrait'
  const [width, height] = pageOrientation === 'landscape' ? [longSide, shortSide] : [shortSide, longSide]

  const sizeWith = (columns: number) =>
    Math.min(width / columns / widthOfHeight(isCodesOnly), height / Math.ceil(pageItemCount / columns))
  const columns = Array.from({ length: pageItemCount }, (_, index) => index + 1).reduce((best, one) =>
    sizeWith(one) > sizeWith(best) ? one : best,
  )
  const rows = Math.ceil(pageItemCount / columns)
  return { pageItemCount, pageOrientation, columns, rows, width, height, isCodesOnly }
}

export const divideIntoSheets = (resources: readonly Resource[], pageItemCount: number): CodeSheet[] =>
  Array.from({ length: Math.ceil(resources.length / pageItemCount) }, (_, index) => ({
    index: index + 1,
    resources: resources.slice(index * pageItemCount, (index + 1) * pageItemCount),
  }))
