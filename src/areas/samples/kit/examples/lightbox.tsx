/*
 * Opens pictures in a lightbox: an album of three, a single one and one whose data is no picture.
 * Each example has its own button, open state and position, so they don't affect each other.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Lightbox, type LightboxImage } from '~/kit/media/lightbox'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Lightbox', Example: Lightboxes }

/**
 * An image needs a string as its address, so a missing sample picture falls back to an empty one.
 * The last has no alt text, which shows an image with its caption alone.
 */
const album: LightboxImage[] = [
  { url: pictureOf('Mill Yard') ?? '', caption: 'The brick is clean', alt: 'A red brick mill with lit windows' },
  { url: pictureOf('Terrace') ?? '', caption: 'Lunch on the roof', alt: 'Four people at a long table' },
  { url: pictureOf('Harbour House') ?? '', caption: 'Harbour House, as you know it' },
]

function Lightboxes() {
  return (
    <StateGrid>
      <State name="Three pictures">
        <Album images={album} label="Open the album" />
      </State>
      <State name="A single one">
        <Album images={album.slice(0, 1)} label="Open the picture" />
      </State>
      <State name="One that doesn’t load">
        <Album images={[{ url: 'data:image/png;base64,gone', caption: 'Old Town' }]} label="Open the lost picture" />
      </State>
    </StateGrid>
  )
}

/**
 * The lightbox is controlled from here. Closing changes just isOpen, so the index stays: whoever
 * closes the album at its third picture finds that one again on opening.
 */
function Album({ images, label }: { images: LightboxImage[]; label: string }) {
  const [isOpen, setIsOpen] = useState(false)
  const [index, setIndex] = useState(0)
  return (
    <>
      <Button category="blind" onClick={() => setIsOpen(true)}>
        {label}
      </Button>
      <Lightbox
        images={images}
        index={index}
        onIndexChange={setIndex}
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
      />
    </>
  )
}
