/*
 * Shows the image cropper at a fixed shape and writes the size of the reported section into the
 * heading above it.
 */
import { useState } from 'react'
import { ImageCropper } from '~/kit/media/image-cropper'
import type { PictureSection } from '~/platform/files/pictures'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Section of a picture', Example: Cropping }

function Cropping() {
  // Undefined until the cropper reports a section, and again after an error, so the heading goes
  // back to “On its way”.
  const [section, setSection] = useState<PictureSection>()
  return (
    <StateGrid>
      <State wide name={section ? `${section.width} × ${section.height} pixels` : 'On its way'}>
        <ImageCropper
          imageSrc={pictureOf('Mill Yard') ?? ''}
          aspect={9 / 4}
          onCropComplete={setSection}
          onError={() => setSection(undefined)}
        />
      </State>
    </StateGrid>
  )
}
