import { downloadService } from '~/data/downloads/download-service'
import { notificationHelper } from '~/platform/toasts'
import type { Folder } from './library'
import { libraryDialogs } from './library-dialogs'

/** What menus do with one folder, by their keys. Where a new name is typed is up to each screen. */
export const folderActions: Readonly<Record<string, (folder: Folder) => void>> = {
  folder_rename: (folder) => void libraryDialogs.renameFolderModal(folder),
  folder_share: libraryDialogs.openShareFolderModal,
  folder_publish: (folder) =>
    void libraryDialogs.openAddToChannelModal([folder]).catch(() => notificationHelper.showError()),
  folder_download: (folder) => downloadService.downloadContents([folder], folder.name),
  // A failure has been told already.
  folder_delete: (folder) => void libraryDialogs.deleteContents([folder]).catch(() => {}),
}
