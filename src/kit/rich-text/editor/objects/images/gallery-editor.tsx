import { ImagePlus } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { useTranslations } from '~/kit/translations'
import type { TextImage } from '~/platform/texts/rich-text'
import { OrderedParts } from '../ordered-parts'
import * as styles from '../ordered-parts.css'
import { ImagePreview } from './image-preview'

interface Props {
  isOpen: boolean
  images: readonly TextImage[]
  onImagesChange(images: TextImage[], allowUndo: boolean): void
  /** Missing where nobody can add any. */
  onAdd?(): void
  onClose(): void
}

/** The pictures of a gallery: their order, and what is said about each. The text changes at once. */
export function GalleryEditor({ isOpen, images, onImagesChange, onAdd, onClose }: Props) {
  const { translate } = useTranslations()
  const nameOf = ({ caption, alt }: TextImage, index: number) =>
    caption || alt || translate('Picture {{number}}', { number: index + 1 })
  return (
    <Modal show={isOpen} onClose={onClose}>
      <ModalHeader>{translate('Pictures')}</ModalHeader>
      <ModalBody>
        <OrderedParts parts={images} nameOf={nameOf} onChange={onImagesChange}>
          {(image, change) => (
            <>
              <div className={styles.picture}>
                <ImagePreview image={image} isTile />
              </div>
              <div className={styles.fields}>
                <Input
                  aria-label={translate('Caption')}
                  placeholder={translate('Caption')}
                  value={image.caption ?? ''}
                  onChange={({ target }) => change({ caption: target.value })}
                />
                <Input
                  aria-label={translate('Alt text')}
                  placeholder={translate('What it shows, for those who can’t see it')}
                  value={image.alt ?? ''}
                  onChange={({ target }) => change({ alt: target.value })}
                />
              </div>
            </>
          )}
        </OrderedParts>
      </ModalBody>
      <ModalFooter>
        {onAdd && (
          <Button category="blind" icon={ImagePlus} onClick={onAdd}>
            {translate('Add pictures')}
          </Button>
        )}
        <Button onClick={onClose}>{translate('Done')}</Button>
      </ModalFooter>
    </Modal>
  )
}
