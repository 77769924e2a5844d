import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { modalService } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums, type ChannelType } from '~/platform/enums/raz-enums'
import { findListedValues } from '~/platform/features/listed-values'
import { routerService } from '~/platform/router/router'

/** What people start from many places. */
export const quickActionsService = {
  /** Without a `networkId` the channel belongs to the current location. */
  createChannel: (
    type: ChannelType | 'channelgroup' = RAZEnums.ChannelType.Playlist,
    options: { networkId?: string | number } = {},
  ) =>
    modalService.ask({ component: 'razCreateModal', size: 'md', resolve: { model: { channel: { type }, options } } }),

  /** Lets people choose files, and answers the contents that were made of them. What failed stands in the upload pane. */
  async uploadContent(place: { libraryId?: string; folderId?: string } = {}): Promise<Content[]> {
    const acceptedFileTypes = findListedValues(FeatureEnums.Feature.LibraryContentTypes)
    const files = await clmLibraryService.openFileBrowser({ acceptedFileTypes })
    if (files.length === 0) return []
    const libraryId = place.libraryId ?? (await clmLibraryService.getDefaultLibrary('w')).id
    const contents: Content[] = []
    const options = {
      showUploadPanel: true,
      acceptedFileTypes,
      onContentCreated: ({ content }: { content: Content }) => void contents.push(content),
    }
    await clmLibraryService.uploadFilesToLibrary(files, options, { ...place, libraryId }).catch(() => {})
    return contents
  },

  registerDevice: () => routerService.navigate('devices', { openRegisterModal: true }),
}
