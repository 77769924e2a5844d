/*
 * Draws one picture in the editor, alone or as a gallery tile, together with the state of its
 * upload. The picture's id leads to its upload, if there is one, and that decides which address is
 * shown and whether the picture is faded. As an observer it draws again when the upload changes.
 */
import { ImageOff } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Icon } from '~/kit/icons/icon'
import { usePicture } from '~/kit/media/use-picture'
import { useTranslations } from '~/kit/translations'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type { TextImage } from '~/platform/texts/rich-text'
import * as viewer from '../../../viewer.css'
import { useTextUploads } from '../text-uploads'
import { UploadState } from '../upload-state'
import { onPicture } from '../upload-state.css'
import * as styles from './images.css'

/** A picture as readers will see it, also while it goes up. */
export const ImagePreview = observer(function ImagePreview({ image, isTile = false }: Props) {
  const { translate } = useTranslations()
  const upload = useTextUploads().find(image.id)
  // The upload's own preview comes first, so a picture shows before it has an address. A stored
  // address is used only if isAllowedAddress accepts it for a frame.
  const picture = usePicture(upload?.previewUrl ?? (isAllowedAddress(image.url, 'frame') ? image.url : undefined))
  return (
    <span className={isTile ? styles.tile : styles.single}>
      {picture.url ? (
        <img
          src={picture.url}
          onError={picture.onError}
          alt={image.alt || image.caption || translate('Image uploaded preview')}
          aria-busy={upload?.isUnderWay || undefined}
          loading="lazy"
          draggable={false}
          className={`${isTile ? viewer.tileImage : viewer.image} ${upload?.isUnderWay ? styles.underWay : ''}`}
        />
      ) : (
        <span className={viewer.missingPicture}>
          <Icon path={ImageOff} size={24} aria-label={translate('This picture isn’t there')} />
        </span>
      )}
      <UploadState id={image.id} className={onPicture} />
    </span>
  )
})

interface Props {
  image: TextImage
  isTile?: boolean
}
