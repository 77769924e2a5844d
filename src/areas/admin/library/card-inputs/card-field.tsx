import type { ComponentType } from 'react'
import { type CardInputKind, findInputKind } from '~/data/cards/input-kinds'
import { ClmCardCellData } from './card-cell-data'
import { ClmCardColorPicker } from './card-color-picker'
import { ClmDatePicker, ClmDateRangePicker } from './card-dates'
import { ClmDropdown } from './card-dropdown'
import { CardDuration } from './card-duration'
import { CardBackground, ClmCardFileUpload } from './card-files'
import type { CardInputProps } from './card-input'
import { CardRichText, CardTextArea, CardTextBox } from './card-texts'
import { ClmCardTextStyle } from './card-text-style'
import { ClmCardFacebook } from './sources/card-facebook'
import { ClmCardRss } from './sources/card-rss'

const fields: Record<CardInputKind, ComponentType<CardInputProps>> = {
  background: CardBackground,
  celldata: ClmCardCellData,
  colorpicker: ClmCardColorPicker,
  datepicker: ClmDatePicker,
  daterangepicker: ClmDateRangePicker,
  dropdown: ClmDropdown,
  duration: CardDuration,
  facebook: ClmCardFacebook,
  fileupload: ClmCardFileUpload,
  fontupload: ClmCardFileUpload,
  richtext: CardRichText,
  rss: ClmCardRss,
  textarea: CardTextArea,
  textbox: CardTextBox,
  textstyle: ClmCardTextStyle,
}

/** The field for an input of a card. Nothing for a kind that nobody here knows. */
export function findCardField(type: string): ComponentType<CardInputProps> | undefined {
  const kind = findInputKind(type)
  return kind && fields[kind]
}
