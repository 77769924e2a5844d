import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'

/** Saves data as a file on the device. */
export function downloadBlob(
  blob: Blob,
  fileName: string,
  onError: (message: string) => void,
  onSuccess?: (fileName: string) => void,
): void {
  if (!('download' in document.createElement('a'))) return onError('File download is not supported in this browser.')

  const address = URL.createObjectURL(blob)
  if (mobileAppHelper.isApp()) {
    saveOnPhone(address, fileName)
      .then(
        () => onSuccess?.(fileName),
        (failure: Error) => onError(failure.message),
      )
      .finally(() => URL.revokeObjectURL(address))
    return
  }
  clickDownloadLink(address, fileName)
  URL.revokeObjectURL(address)
  onSuccess?.(fileName)
}

/** Nothing happens to such links in the phone app, which saves and shows files itself. */
export function clickDownloadLink(address: string, fileName = ''): void {
  const link = document.createElement('a')
  link.href = address
  link.download = fileName
  link.hidden = true
  // Browsers show another site's file in place of the page, whatever the link says.
  if (!isOnThisPage(address)) Object.assign(link, { target: '_blank', rel: 'noopener' })
  document.body.append(link)
  link.click()
  link.remove()
}

async function saveOnPhone(address: string, fileName: string): Promise<void> {
  await mobileAppHelper.openLocalFile(await mobileAppHelper.downloadFile(address, fileName))
}

const isOnThisPage = (address: string): boolean => {
  const { origin, protocol } = new URL(address, window.location.href)
  return origin === window.location.origin || protocol === 'data:' || protocol === 'blob:'
}
