import { useState } from 'react'
import { themeService } from '~/data/theme/theme-service'
import type { MediaFile } from '~/data/uploads/media-file'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export type PrintedLogo = ReturnType<typeof usePrintedLogo>

/** Begins with that of the organisation, if it has one. */
export function usePrintedLogo() {
  const [file, setFile] = useState<MediaFile>()
  const { result: ownLogo } = useLoaded(readOwnLogo, (read) => setFile(read ?? undefined))
  const isOwn = !ownLogo || file?.id === ownLogo.id
  const isReady = ownLogo !== undefined
  const url = file?.path ?? file?.contentUrl ?? file?.thumbnailUrl
  return { isReady, file, url, setFile, restoreBrandingLogo: isOwn ? undefined : () => setFile(ownLogo) }
}

async function readOwnLogo(): Promise<MediaFile | null> {
  try {
    const { contentId } = (await themeService.getAccountTheme()).portal.companyLogo ?? {}
    const contentUrl = imagePreview(contentId, RAZEnums.ImageProfile.Small)
    if (!contentId || !contentUrl) return null
    const name = t('RESERVATIONS.QR.LOGO', 'Logo')
    // Paper shows more than a screen.
    const path = imagePreview(contentId, RAZEnums.ImageProfile.High)
    return { id: contentId, name, type: 'image', source: 'library', path, contentUrl, thumbnailUrl: contentUrl }
  } catch {
    notificationHelper.showError(t('RESERVATIONS.QR.NO_THEME', 'Error getting your account theme. Please try again.'))
    return null
  }
}
