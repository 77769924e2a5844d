import { downloadService } from '~/data/downloads/download-service'
import { contentHelper } from '~/data/library/content-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Puts a code on the device, as a picture. In the phone's app, resolves with where it lies there. */
export async function saveCode(link: string, name: string): Promise<string | undefined> {
  const { drawCodePicture } = await import('~/kit/media/code-picture')
  return downloadService.downloadFile(drawCodePicture(link), contentHelper.getSafeFilename(`QRCODE - ${name}.png`))
}

/** The same for somebody who wants this one: the phone's app shows it, and a failure is told. */
export async function downloadCode(link: string, name: string): Promise<void> {
  try {
    const file = await saveCode(link, name)
    if (file) await mobileAppHelper.openLocalFile(file)
  } catch {
    notificationHelper.showError(t('RESERVATIONS.QR.CODE_NOT_SAVED', 'The code wasn’t saved. Please try again.'))
  }
}
