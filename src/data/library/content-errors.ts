import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { t } from '~/platform/texts/texts'

/** Why a content can't be shown. Empty when there is nothing special to say. */
export const getErrorMessageByCode = (code?: ValueOf<typeof RAZEnums.ContentErrorType>): string =>
  code === RAZEnums.ContentErrorType.UnableToPreview
    ? t('LIBRARY.ERRORS.PREVIEW_SIZE', 'Unable to preview file. This could be due to the file size.')
    : ''
