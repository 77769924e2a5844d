/** Saves data as a file on the device. */
export function downloadBlob(
  blob: Blob,
  fileName: string,
  onError: (message: string) => void,
  onSuccess?: (fileName: string) => void,
): void {
  const link = document.createElement('a')
  if (!('download' in link)) return onError('File download is not supported in this browser.')

  const address = URL.createObjectURL(blob)
  link.href = address
  link.download = fileName
  link.hidden = true
  document.body.append(link)
  link.click()
  link.remove()
  URL.revokeObjectURL(address)
  onSuccess?.(fileName)
}
