import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { toBase64 } from './encryption'
import type { MobileApp } from './mobile-app'
import { isOnIos, native } from './native'

const openLocalFile = (filePath: string) => native.FileOpener.open({ filePath })

export const files = {
  downloadFile,
  openLocalFile,
  downloadIcsFile: async ({ downloadUrl, fileName }) => openLocalFile(await downloadFile(downloadUrl, fileName)),
} satisfies Partial<MobileApp>

async function downloadFile(url: string, fileName: string): Promise<string> {
  const response = await fetchInTime(url)
  if (!response.ok) throw new Error(`The file can’t be had: status ${response.status}`)
  const content = new Uint8Array(await response.arrayBuffer())
  if (content.length === 0) throw new Error('Empty XHR response.')
  try {
    const { uri } = await native.Filesystem.writeFile({
      path: `orvanti/${fileName.replaceAll(/[/\\]/g, '-')}`,
      data: toBase64(content),
      // On Android the app's own folder, from which other apps may be given a file to show.
      directory: isOnIos() ? 'DOCUMENTS' : 'EXTERNAL',
      recursive: true,
    })
    return uri
  } catch (failure) {
    throw new Error(`Failed file write: ${failure instanceof Error ? failure.message : failure}`, { cause: failure })
  }
}
