import { insist } from '~/data/uploads/bad-line'
import { readWorkspaceItem, type UploadedFile } from '~/data/uploads/uploaded-file'
import { featureService } from '~/platform/features/feature-service'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { change } from '~/platform/records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { saveOnce } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { clmMapper } from './clm-mapper'
import type { Content, ContentFields } from './content'
import { contentConversionService, type ContentConversion } from './content-conversion-service'
import { contentHelper } from './content-helper'
import { isAtTop } from './library-places'
import { libraryService } from './library-service'

/** What contents get that are made of files. */
export interface ContentOptions extends Omit<ContentFields, 'type' | 'contentUrl'> {
  /** For all of them; without it, each is named after its file. */
  name?: string
}

type ContentRequest = ContentOptions & { name: string; contentUrl: string }

const convertibleExtensions = ['pdf', 'ppt', 'pptx', 'xls', 'xlsx', 'doc', 'docx']
/** In a row, before something counts as lost. With the pauses in between, that is after some minutes. */
const mostFailures = 10

/** Whether no display could play the file as it is. Accounts can do without conversions. */
export const shouldConvertFile = ({ name }: Pick<UploadedFile, 'name'>): boolean =>
  featureService.getFeature(FeatureEnums.Feature.LibraryContentConversion) !== false &&
  convertibleExtensions.includes(contentHelper.getContentExtension(name).toLowerCase())

/**
 * Makes contents of files that have come up, however often the line breaks meanwhile. What was converted once isn't
 * converted again when a file gets another try.
 */
export function createContentMaker({ folderId, ...options }: ContentOptions, findBegin: () => string | undefined) {
  /** By the address that the file had before. */
  const convertedUrls = new Map<string, string>()
  /** They know whether an earlier try may have worked. */
  const creations = new Map<string, (wanted: ContentRequest) => Task<Content>>()
  const made = new Set<string>()

  const findMade = (wanted: ContentRequest, size: number | undefined) =>
    findNewContent(
      wanted,
      (content) =>
        !made.has(content.id) &&
        (size === undefined || content.size === undefined || content.size === size) &&
        (content.createdAt ?? '') >= (findBegin() ?? ''),
    )

  return async (file: UploadedFile): Promise<Content> => {
    const { remoteUrl } = readWorkspaceItem(file)
    const isConverted = shouldConvertFile(file)
    if (isConverted && !convertedUrls.has(remoteUrl)) {
      convertedUrls.set(remoteUrl, await convertContentFile(file, remoteUrl))
    }
    const request = {
      ...options,
      folderId: isAtTop(folderId) ? null : folderId,
      name: options.name || contentHelper.getFilenameWithoutExt(file.name),
      contentUrl: convertedUrls.get(remoteUrl) ?? remoteUrl,
    }
    const createOnce =
      creations.get(remoteUrl) ??
      saveOnce(
        (wanted: ContentRequest) => libraryService.uploadWorkspaceContent(wanted).map(clmMapper.mapContent),
        (wanted) => findMade(wanted, isConverted ? undefined : file.size),
      )
    creations.set(remoteUrl, createOnce)
    const content = await insist(() => createOnce(request), mostFailures)
    made.add(content.id)
    return fillInPlace(content, request)
  }
}

/** Answers about a new content may leave out where it lies. Then it lies where it was to. */
export const fillInPlace = (
  content: Content,
  { libraryId, folderId }: Pick<ContentFields, 'libraryId' | 'folderId'>,
): Content => ({
  ...content,
  libraryId: content.libraryId ?? libraryId ?? undefined,
  folderId: content.folderId ?? (isAtTop(folderId) ? undefined : String(folderId)),
})

/** Without an answer, nobody knows whether a content was made: then it is among the newest where it should lie. */
export async function findNewContent(
  { name, libraryId, folderId }: Pick<ContentFields, 'name' | 'libraryId' | 'folderId'>,
  isMeant: (content: Content) => boolean,
): Promise<Content | undefined> {
  const criteria = { maxResults: 100, sortBy: '-createdAt' }
  // Whoever has a folder because somebody shares it can't list its library.
  const { items } = await (isAtTop(folderId)
    ? libraryService.getContents(criteria, libraryId ?? undefined)
    : libraryService.getContents(criteriaHelper.withFilters(criteria, { folderid: folderId })))
  return items.find((content) => content.name === name && isMeant(content))
}

/** Answers where the new file lies. Rejects with the reason, for people. */
async function convertContentFile(file: UploadedFile, sourceFileUrl: string): Promise<string> {
  change(file, { statusMessage: t('UPLOADS.LABELS.CONVERTING', 'File is being converted') })
  const sourceFileType = contentHelper.getContentExtension(file.name)
  const { id } = await insist(
    () => contentConversionService.createConversion({ sourceFileType, sourceFileUrl }),
    mostFailures,
  )
  const { status, convertedFileUrl, executionInformation } = await trackConversionProgress(id)
  if (status !== 'ReadyToDownload' || !convertedFileUrl) {
    throw executionInformation?.error || t('UPLOADS.ERRORS.CONVERSION', 'There was an error converting the file')
  }
  change(file, { statusMessage: t('UPLOADS.LABELS.SAVING', 'Saving file') })
  return convertedFileUrl
}

/** Waits for the end of a conversion, which goes on by itself while nobody can ask for it. */
async function trackConversionProgress(id: string): Promise<ContentConversion> {
  for (;;) {
    const conversion = await insist(() => contentConversionService.getConversion(id), mostFailures)
    if (!['Received', 'Converting'].includes(conversion.status)) return conversion
    await new Promise((resolve) => setTimeout(resolve, 1000))
  }
}
