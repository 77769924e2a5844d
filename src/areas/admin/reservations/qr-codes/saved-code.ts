import { downloadService } from '~/data/downloads/download-service'
import { contentHelper } from '~/data/library/content-helper'
import type { Resource } from '~/data/reservations/resource'
import { drawCodePicture } from '~/kit/media/code-picture'

/** Puts a place's code on the device, as a picture. In the phone's app, resolves with where it lies there. */
export const saveCode = ({ id, name }: Pick<Resource, 'id' | 'name'>, link: string): Promise<string | undefined> =>
  downloadService.downloadFile(drawCodePicture(link), contentHelper.getSafeFilename(`QRCODE - ${name || id}.png`))
