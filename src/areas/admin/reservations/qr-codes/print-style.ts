import { colord, extend } from 'colord'
import a11yPlugin from 'colord/plugins/a11y'
import { isRecord } from '~/platform/records'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'

extend([a11yPlugin])

/** How codes for doors look on paper. People find it as they had it last. */
export interface PrintStyle {
  size: CodeSize
  /** In place of as many as the size has. */
  codesPerPage?: number
  callToActionText: string
  callToAction: { textAlign: TextAlignment }
  qrcode: CodeColors
}

export type CodeSize = (typeof codeSizes)[number]
export const codeSizes = ['small', 'medium', 'large'] as const

export type TextAlignment = (typeof alignments)[number]
const alignments = ['left', 'center', 'right'] as const

export interface CodeColors {
  /** Of the dark squares. */
  barcodeColor: string
  backgroundColor: string
}

/** Starts over after the last one. */
export const nextAlignment = (alignment: string): TextAlignment =>
  alignments[(Math.max(findAlignment(alignment), 0) + 1) % alignments.length] ?? 'left'

const findAlignment = (alignment: unknown) => alignments.findIndex((one) => one === alignment)

/** Cameras want dark squares on a light ground. They don't find yellow ones, nor light ones on a dark ground. */
export function isReadableCode({ barcodeColor, backgroundColor }: CodeColors): boolean {
  const [code, ground] = [colord(barcodeColor), colord(backgroundColor)]
  return code.luminance() < ground.luminance() && code.contrast(ground) >= 3
}

const preference = 'reservations.resources.qrcode.print'

const defaults: PrintStyle = {
  size: 'medium',
  callToActionText: '',
  callToAction: { textAlign: 'left' },
  qrcode: { barcodeColor: '#000000', backgroundColor: '#ffffff' },
}

export const savePrintStyle = (style: PrintStyle): void =>
  userPreferencesService.setPreference(preference, JSON.stringify(style))

export function loadPrintStyle(): PrintStyle {
  const { size, codesPerPage, callToActionText, callToAction, qrcode } = readStored()
  const colors = { ...defaults.qrcode, ...(isRecord(qrcode) && qrcode) }
  const alignment = isRecord(callToAction) ? findAlignment(callToAction.textAlign) : 0
  return {
    size: codeSizes.find((one) => one === size) ?? defaults.size,
    codesPerPage: Number(codesPerPage) >= 1 ? Math.floor(Number(codesPerPage)) : undefined,
    callToActionText: typeof callToActionText === 'string' ? callToActionText : '',
    callToAction: { textAlign: alignments[alignment] ?? 'left' },
    qrcode: isReadableCode(colors) ? colors : defaults.qrcode,
  }
}

function readStored(): Record<string, unknown> {
  try {
    const stored: unknown = JSON.parse(String(userPreferencesService.getPreference(preference) ?? '{}'))
    return isRecord(stored) ? stored : {}
  } catch {
    return {}
  }
}
