import { ZoomIn, ZoomOut } from 'lucide-react'
import { useState } from 'react'
import Cropper from 'react-easy-crop'
import { range } from '~/kit/fields/range-field.css'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import type { PictureSection } from '~/platform/files/pictures'
import * as styles from './image-cropper.css'

interface Props {
  imageSrc: string
  /** How many times as wide as high the section is. */
  aspect: number
  /** Hears which section is wanted, once the picture is there and whenever somebody has moved it. */
  onCropComplete(section: PictureSection): void
  /** This isn't a picture that browsers can read. */
  onError(): void
}

/** Lets people choose a section of a picture: they move it below a window, and come closer. The picture always fills it. */
export function ImageCropper({ imageSrc, aspect, onCropComplete, onError }: Props) {
  const { translate } = useTranslations()
  const [crop, setCrop] = useState({ x: 0, y: 0 })
  const [zoom, setZoom] = useState(1)
  return (
    <div className={styles.cropper}>
      <div className={styles.frame} dir="ltr">
        <Cropper
          image={imageSrc}
          objectFit="cover"
          showGrid={false}
          {...{ aspect, crop, zoom }}
          maxZoom={furthestZoom}
          onCropChange={setCrop}
          onZoomChange={setZoom}
          onCropComplete={(_, section) => onCropComplete(section)}
          classes={{ cropAreaClassName: styles.cropArea }}
          mediaProps={{ alt: '', onError }}
          cropperProps={{
            role: 'group',
            'aria-label': translate('The section to show. Move the picture with the arrow keys.'),
          }}
        />
      </div>
      <ZoomSlider value={zoom} onChange={setZoom} />
    </div>
  )
}

const furthestZoom = 4

function ZoomSlider({ value, onChange }: { value: number; onChange(value: number): void }) {
  const { translate } = useTranslations()
  return (
    <div className={styles.zoom}>
      <Icon path={ZoomOut} />
      <input
        type="range"
        className={range}
        aria-label={translate('Zoom')}
        min={1}
        max={furthestZoom}
        step={0.1}
        value={value}
        onChange={({ target }) => onChange(target.valueAsNumber)}
      />
      <Icon path={ZoomIn} />
    </div>
  )
}
