/*
 * Shows covers drawn from a seed and a theme colour, a blurred one, and a film in a dialog. The
 * covers come straight from the table of seeds, whereas the film depends on one open flag, which
 * the button sets and the dialog’s close clears.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import VideoPlayerModal from '~/kit/media/film-dialog'
import { GeneratedCover } from '~/kit/media/generated-cover'
import { colors } from '~/kit/styles/tokens'
import type { KitExample } from '../kit-example'
import { pictureOf, sampleFilm } from '../sample-pictures'
import { State, StateGrid } from '../state'
import { cover } from './covers.css'

export const example: KitExample = { group: 'People and media', title: 'Covers and films', Example: Covers }

/**
 * Maps a seed to its theme colour, undefined where none is passed. The keys aren’t whole numbers,
 * so Object.entries keeps them in this order.
 */
const seeds = { '': undefined, a: colors.positive, b: colors.warning, f: colors.aiPurple, e: colors.negative }

function Covers() {
  // The dialog stays in the tree and is shown by this flag, so closing has to set it back.
  const [isOpen, setOpen] = useState(false)
  return (
    <StateGrid>
      {Object.entries(seeds).map(([seed, color]) => (
        <State key={seed} name={seed ? `Pattern of “${seed}”` : 'Pattern without a name'}>
          <GeneratedCover randomSeed={seed} themeColor={color} className={cover} />
        </State>
      ))}
      <State name="Blurred">
        <GeneratedCover isBlurry className={cover} />
      </State>
      <State name="A film over the whole screen">
        <Button category="blind" onClick={() => setOpen(true)}>
          Open the kiln
        </Button>
        <VideoPlayerModal
          show={isOpen}
          src={sampleFilm()}
          poster={pictureOf('Mill Yard')}
          header="Kiln opening"
          onClose={() => setOpen(false)}
        />
      </State>
    </StateGrid>
  )
}
