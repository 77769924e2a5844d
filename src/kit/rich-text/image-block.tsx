import { ImageOff } from 'lucide-react'
import { useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { Lightbox } from '~/kit/media/lightbox'
import { usePicture } from '~/kit/media/use-picture'
import { useTranslations } from '~/kit/translations'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type { EntityData, TextImage } from '~/platform/texts/rich-text'
import { MediaBlockFrame } from './media-frame'
import * as styles from './viewer.css'

/** One picture, or a gallery. A tap shows them large. */
export function ImageBlock({ data }: { data: EntityData }) {
  const { translate } = useTranslations()
  const [openIndex, setOpenIndex] = useState<number>()
  const [lastIndex, setLastIndex] = useState(0)
  const images = (data.images ?? []).filter(hasAddress)
  if (images.length === 0) return null

  const isGallery = images.length > 1
  const show = (index: number) => {
    setOpenIndex(index)
    setLastIndex(index)
  }
  const pictures = images.map((image, index) => (
    <button
      key={`${index} ${image.url}`}
      type="button"
      className={isGallery ? styles.tilePicture : styles.single}
      aria-label={
        isGallery
          ? `${nameOf(image) || translate('Picture')} (${index + 1}/${images.length})`
          : nameOf(image) || translate('Picture')
      }
      onClick={() => show(index)}
    >
      <Picture image={image} isTile={isGallery} />
    </button>
  ))
  return (
    <MediaBlockFrame alignment={isGallery ? 'wide' : data.alignment} caption={data.caption}>
      {isGallery ? <div className={layOutPictures(images.length)}>{pictures}</div> : pictures}
      <Lightbox
        images={images.map(({ url, alt, caption }) => ({
          url,
          alt: alt || undefined,
          caption: (isGallery ? caption : data.caption) || undefined,
        }))}
        index={openIndex ?? lastIndex}
        onIndexChange={show}
        isOpen={openIndex !== undefined}
        onClose={() => setOpenIndex(undefined)}
      />
    </MediaBlockFrame>
  )
}

/** Rows of two or three, whichever leaves fewer holes. */
export const layOutPictures = (count: number): string =>
  count % 3 === 1 || count === 2 ? styles.pairs : styles.gallery

function Picture({ image, isTile }: { image: TextImage; isTile: boolean }) {
  const picture = usePicture(image.url)
  const [isLoaded, setLoaded] = useState(false)
  if (!picture.url) {
    return (
      <span className={styles.missingPicture}>
        <Icon path={ImageOff} size={24} />
      </span>
    )
  }
  return (
    <img
      src={picture.url}
      onError={picture.onError}
      onLoad={() => setLoaded(true)}
      // The button around it has its name.
      alt=""
      loading="lazy"
      draggable={false}
      className={isTile ? styles.tileImage : isLoaded ? styles.image : styles.awaitedImage}
    />
  )
}

const nameOf = ({ alt, caption }: TextImage) => alt || caption || ''

const hasAddress = (image: TextImage): image is TextImage & { url: string } => isAllowedAddress(image.url, 'frame')
