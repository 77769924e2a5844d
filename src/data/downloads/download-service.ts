import type { Content } from '~/data/library/content'
import { contentHelper } from '~/data/library/content-helper'
import type { LibraryItem } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { clickDownloadLink } from '~/platform/files/download'
import { exportToCsv, exportToExcel } from '~/platform/files/exports'
import { generateGuid } from '~/platform/guids'
import { notificationPaneService } from '~/platform/panes'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { contentDownloadUrl } from '~/platform/requests/media-addresses'
import { getFileName, joinPaths } from '~/platform/router/query-values'
import { getUrlInfo } from '~/platform/router/url-info'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { processDownloadContents } from './archive'

declare module '~/platform/panes' {
  interface Panes {
    clmDownloadNotificationPane: { downloadItems: readonly LibraryItem[]; folderName?: string }
  }
}

/** One line of an export, its values by the title of their column. */
type Row = Record<string, unknown>

/** Puts files on the device: exports, single files, and archives of what the library has. */
export const downloadService = {
  /** Saves rows as a spreadsheet, or with ".csv" as comma-separated text. Long cells are cut to what one can hold. */
  async downloadXLSX(items: readonly Row[], title: string, fileExtension = '.xlsx'): Promise<void> {
    try {
      if (fileExtension === '.csv') await exportToCsv(items.map(cutCells), title)
      else await exportToExcel(items, title)
    } catch {
      notificationHelper.showError(t('DOWNLOADS.ERRORS.EXPORT', 'The export didn’t work. Please try again.'))
    }
  },

  /** Cuts long values in the row itself. */
  trimXLSXCellLength(row: Row): void {
    for (const [title, value] of Object.entries(row)) {
      if (typeof value === 'string') row[title] = value.slice(0, longestText - 1)
    }
  },

  /** In a browser. `downloadFile` works on the phone too. */
  triggerDownload(downloadPath: string, filename?: string): Promise<void> {
    clickDownloadLink(downloadPath, filename)
    return Promise.resolve()
  },

  /** Offers a calendar file. On a phone it opens at once, so that people can add it to their calendar. */
  downloadIcsFile(icsDownloadUrl: string, fileName: string): Promise<void> {
    if (!mobileAppHelper.isApp()) return downloadService.triggerDownload(icsDownloadUrl, fileName)
    // The phone fills in what stands in braces.
    const page = '/console/#!/download/{{code}}?data={{data}}&isCrossLaunch=true&addtohomescreen=false'
    const downloadPage = joinPaths(getUrlInfo(icsDownloadUrl).origin, page)
    return mobileAppHelper.downloadIcsFile({ downloadUrl: icsDownloadUrl, downloadPage, fileName })
  },

  /**
   * Saves what lies at an address of the server, of the console's own files, or in a "data:" address. Resolves on a phone
   * with the saved file's place, for `openLocalFile` of `mobileAppHelper`, and in a browser with nothing.
   */
  async downloadFile(address: string, fileName?: string): Promise<string | undefined> {
    if (mobileAppHelper.isApp()) {
      return mobileAppHelper.downloadFile(new URL(address, window.location.href).href, fileName || nameIn(address))
    }
    await downloadService.triggerDownload(address, fileName)
    return undefined
  },

  /** Saves one content of the library under its name. */
  async downloadContent(contentId: string): Promise<void> {
    try {
      const content = await libraryService.getContent(contentId)
      if (!content) throw new Error('This content doesn’t exist.')
      const token = authorizationService.getCurrentUser()?.accessToken
      const place = await downloadService.downloadFile(contentDownloadUrl(contentId, token), fileNameOf(content))
      if (place) await mobileAppHelper.openLocalFile(place)
    } catch {
      notificationHelper.showError(t('DOWNLOADS.ERRORS.CONTENT', 'Error downloading the content. Please try again.'))
    }
  },

  /** Packs contents and folders into one file. A pane tells how far it has come, beside those of other downloads. */
  downloadContents(items: readonly LibraryItem[], folderName?: string): void {
    notificationPaneService.addPane({
      id: generateGuid(),
      component: 'clmDownloadNotificationPane',
      model: { downloadItems: items, folderName },
    })
  },

  processDownloadContents,
}

/** Spreadsheet programs call a file damaged that has longer texts. */
const longestText = 32_767

const cutCells = (row: Row): Row =>
  Object.fromEntries(
    Object.entries(row).map(([title, value]) => [
      title,
      typeof value === 'string' ? value.slice(0, longestText) : value,
    ]),
  )

const nameIn = (address: string) =>
  contentHelper.getSafeFilename(address.startsWith('data:') ? 'download' : getFileName(address))

function fileNameOf({ name, contentUrl }: Content): string {
  const extension = contentHelper.getContentExtension(contentUrl)
  return `${contentHelper.getSafeFilename(name)}${extension && `.${extension}`}`
}
