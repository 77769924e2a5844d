import { modalHelper } from '~/data/dialogs/modal-helper'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { Content } from './content'
import type { Folder, Library, LibraryItem } from './library'
import { libraryActions } from './library-actions'
import type { FolderNode, LibraryTreeNode } from './library-tree'

/** The longest that servers take. */
export const libraryNameLengths = { folder: 100, content: 255 }
/** What a picture is called that was made by a machine. */
const defaultImageName = 'AI image'

/** Dialogs about what lies in the library, and what becomes of their answers. Dismissed, they do nothing. */
export const libraryDialogs = {
  /** The dialog stays while the server refuses the name. Answers the new folder. */
  async createFolderModal(parent: LibraryTreeNode): Promise<FolderNode | undefined> {
    let created: FolderNode | undefined
    await askName({
      name: null,
      options: {
        title: t('LIBRARY.LABELS.CREATE_FOLDER', 'Create folder'),
        placeholder: t('LIBRARY.LABELS.FOLDER_NAME', 'Enter folder name here'),
        maxLength: libraryNameLengths.folder,
        callback: async (name) => void (created = await libraryActions.createFolder(parent, name)),
      },
    })
    return created
  },

  renameFolderModal: ({ id, name: present }: Pick<Folder, 'id' | 'name'>): Promise<void> =>
    askName({
      name: present,
      options: {
        title: t('COMMON.ACTIONS.RENAME', 'Rename'),
        placeholder: t('LIBRARY.LABELS.FOLDER_NAME', 'Enter folder name here'),
        maxLength: libraryNameLengths.folder,
        callback: async (name) => name !== present && libraryActions.renameFolder({ id, name }),
      },
    }),

  renameContentModal: (content: Content): Promise<void> =>
    askName({
      name: content.name,
      options: {
        title: t('COMMON.ACTIONS.RENAME', 'Rename'),
        placeholder: t('LIBRARY.LABELS.CONTENT_NAME', 'Enter content name here'),
        maxLength: libraryNameLengths.content,
        callback: async (name) => name !== content.name && libraryActions.updateContent(content, { name }),
      },
    }),

  /** Answers whether they are gone. Rejects when some are still there, after saying so. */
  async deleteContents(items: readonly LibraryItem[]): Promise<boolean> {
    const resolve = { model: { contents: items } }
    const isConfirmed = await modalService
      .openCustom({ component: 'clmDeleteContentModal', size: 'clm-delete-content', resolve })
      .then(
        () => true,
        () => false,
      )
    if (!isConfirmed) return false
    try {
      await libraryActions.removeItems(items)
      return true
    } catch (failure) {
      notificationHelper.showError()
      throw failure
    }
  },

  openShareFolderModal(folder: Folder): void {
    modalService.open({ component: 'clmFolderSharingModal', size: 'folder-sharing', resolve: { folder } })
  },

  openContentTagsExpiryModal(contents: readonly Content[]): void {
    const resolve = { model: { contents } }
    modalService.open({ component: 'clmContentTagsExpiryModal', size: 'clm-content-tags-expiry', resolve })
  },

  /**
   * For what can't be moved: contents of another library, or those that the person may only read. The library of a folder
   * may be one that the person can't see. What was meant to come too, and stays where it is, is counted in `stayingCount`.
   */
  async openCopyContentModal(
    items: readonly LibraryItem[],
    destFolder: Folder | undefined,
    destLibrary: Library | undefined,
    stayingCount = 0,
  ): Promise<void> {
    const libraryId = destFolder?.libraryId ?? destLibrary?.id
    if (!libraryId) return
    const isSameLibrary = items.at(-1)?.libraryId === libraryId
    const contents = items.filter((item) => item._dtoType === 'libraryContent')
    if (contents.length < items.length) {
      notificationHelper.showWarning(
        isSameLibrary
          ? t(
              'LIBRARY.ERRORS.MOVE_READ_ONLY',
              'You are not allowed to move folders and content where you only have viewer permission.',
            )
          : t('LIBRARY.ERRORS.MOVE_FOLDERS', 'You are not allowed to move folders between libraries.'),
      )
      return
    }
    if (contents.length === 0) return
    const why = isSameLibrary
      ? t(
          'LIBRARY.LABELS.COPY_READ_ONLY',
          'You cannot move read only content, a copy will be created for you. Do you wish to proceed?',
        )
      : t(
          'LIBRARY.LABELS.COPY_ACROSS',
          'When dragging content across libraries, a copy of the content will be created in the destination library. Do you wish to proceed?',
        )
    const isConfirmed = await modalService.confirm({
      title: destFolder
        ? t('LIBRARY.LABELS.COPY_TO_FOLDER', 'Copying content to the {{name}} folder', { name: destFolder.name })
        : t('LIBRARY.LABELS.COPY_TO_LIBRARY', 'Copying content to the {{name}} library', {
            name: destLibrary?.name ?? '',
          }),
      content: stayingCount > 0 ? `${why}<br><br>${describeStaying(stayingCount)}` : why,
    })
    if (isConfirmed) libraryActions.copyContents(contents, destFolder?.id ?? null, libraryId)
  },

  /** Answers whether they were added. Rejects when one of the channels didn't get them. */
  async openAddToChannelModal(items: readonly LibraryItem[]): Promise<boolean> {
    const model: Parameters<typeof modalHelper.openChannelPicker>[0] = {
      selectedItems: [],
      playoutProperties: {},
      options: {
        enableCreateChannel: true,
        header: describeChoice(items),
        saveBtnText: t('COMMON.ACTIONS.ADD', 'Add'),
        channelType: RAZEnums.ChannelType.Playlist,
        disableContentZone: items.some((item) => item._dtoType === 'libraryFolder'),
      },
    }
    const isChosen = await modalHelper.openChannelPicker(model).then(
      () => true,
      () => false,
    )
    if (!isChosen) return false
    const { displayProperties, schedule } = model.playoutProperties
    const playout = playlistHelper.joinPlayoutProperties({
      displayProperties: displayProperties ?? {},
      schedule: schedule ?? {},
    })
    const isSet = Boolean(displayProperties ?? schedule)
    await libraryActions.addContentsToChannels(model.selectedItems, items, isSet ? playout : undefined)
    const [first, ...others] = model.selectedItems
    notificationHelper.showSuccess(
      t('LIBRARY.MESSAGES.ADDED_TO_CHANNELS', 'Added to {{channels}}.', {
        channels:
          first?.name && others.length === 0
            ? `<b>${escapeHtml(readableName(first.name))}</b>`
            : itemCount(model.selectedItems.length, 'channel'),
      }),
    )
    return true
  },

  /** Keeps the picture that somebody has let be made. */
  async openAIImagePromptModal(place: { libraryId?: string; folderId?: string | number | null }): Promise<void> {
    const options = { autoLoad: false, initialPrompt: '', imageSize: 'largeLandscape' }
    const contentUrl = await modalService.ask({ component: 'cimMediaPromptModal', resolve: { options } })
    if (!contentUrl) return
    try {
      await libraryActions.createContent({ ...place, contentUrl, name: defaultImageName })
      notificationHelper.showSuccess(t('LIBRARY.LABELS.AI_IMAGE_SAVED', 'AI-generated image saved into library.'))
    } catch {
      notificationHelper.showError(t('LIBRARY.ERRORS.AI_IMAGE', 'Failed to save AI-generated image into library.'))
    }
  },
}

const askName = async (model: Parameters<typeof modalHelper.openRenameModal>[0]): Promise<void> =>
  void (await modalHelper.openRenameModal(model).catch(() => undefined))

const describeStaying = (count: number) =>
  t(
    'LIBRARY.LABELS.OTHERS_STAY',
    'What is in this library already stays where it is: {{number}} of those that you have chosen.',
    { number: count },
  )

/** The first one by name, and how many more there are. */
function describeChoice([first, ...others]: readonly LibraryItem[]): string {
  const name = first?.name ?? ''
  const short = name.length > 22 ? `${name.slice(0, 20)}...` : name
  return others.length > 0
    ? t('LIBRARY.LABELS.ADD_SEVERAL_TO', "Add '{{name}}' (+{{others}}) to the following channels", {
        name: short,
        others: others.length,
      })
    : t('LIBRARY.LABELS.ADD_TO', "Add '{{name}}' to the following channels", { name: short })
}
