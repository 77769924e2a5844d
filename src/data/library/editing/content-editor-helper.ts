import { getErrorMessageByCode } from '~/data/library/content-errors'
import { convertStringToParagraphs, processAIText } from './ai-texts'
import { convertContentModel } from './content-request'
import { convertToObjectFit, getAspectRatioMenu, getEndpointPreviewMenu, getResolutionMenu } from './preview-menus'
import { savePlayoutProperties } from './save-playout'

/** What editors of contents and their previews share. */
export const contentEditorHelper = {
  getAspectRatioMenu,
  getEndpointPreviewMenu,
  getResolutionMenu,
  convertToObjectFit,
  convertContentModel,
  savePlayoutProperties,
  getErrorMessageByCode,
  convertStringToParagraphs,
  processAIText,
}
