import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { translateContentType } from '~/data/library/labels'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'

interface Wanted {
  /** Lets people make something new, in place of what is there. */
  isNew: boolean
  most: number | undefined
  fileTypes: readonly string[]
  fileExtensions: readonly string[]
}

/** Contents of the library that people choose for a field. */
export async function chooseContents({ isNew, most, fileTypes, fileExtensions }: Wanted): Promise<Content[]> {
  const answer = await clmLibraryService.openCreateBrowseModal({
    ...(isNew && { librarySettings: {} }),
    options: {
      title: t('LIBRARY.LABELS.SELECT_CONTENT', 'Select Content'),
      showTemplates: isNew,
      showBrowse: !isNew,
      hidePlayoutProperties: true,
      ...(most !== undefined && { maxSelection: most }),
      ...(fileTypes.length > 0 && { contentTypes: wordsOf(fileTypes) }),
      ...(fileExtensions.length > 0 && { contentExtensions: fileExtensions }),
    },
  })
  // The dialog also offers folders, which are no files.
  const chosen = isRecord(answer) && Array.isArray(answer.content) ? answer.content : []
  return chosen.filter((item): item is Content => isRecord(item) && item._dtoType === 'libraryContent')
}

/** The small words of these types, each once. */
const wordsOf = (types: readonly string[]) => [
  ...new Set(types.map((type) => translateContentType(type).stringValue).filter(Boolean)),
]
