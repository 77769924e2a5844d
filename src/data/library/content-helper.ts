import * as details from './content-details'
import * as preview from './content-preview'
import * as filePreviews from './file-previews'
import * as fileTypes from './file-types'
import * as pictureSizes from './picture-sizes'

/** What can be said about a file or a content without asking the library. */
export const contentHelper = {
  ...fileTypes,
  ...pictureSizes,
  ...filePreviews,
  ...preview,
  ...details,
}
