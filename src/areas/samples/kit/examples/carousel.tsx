/*
 * Shows one carousel with a set time for each slide, one without dots and one with a single slide.
 * Each gets the slides as data and a map of views; a slide's `type` names the view that draws it.
 */
import { Carousel, type SlideProps } from '~/kit/media/carousel'
import { text } from '~/kit/styles/text.css'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'
import * as styles from './carousel.css'

export const example: KitExample = { group: 'People and media', title: 'Carousel', Example: Carousels }

/**
 * The literal `type` tells the two shapes apart, so `Extract` can give each view exactly the
 * fields of its own kind.
 */
type Slide = { id: string; type: 'picture'; url?: string; shows: string } | { id: string; type: 'words'; text: string }

const slides: Slide[] = [
  { id: 'roof', type: 'picture', url: pictureOf('Terrace'), shows: 'Four people at a long table' },
  { id: 'swap', type: 'words', text: 'Plant swap on Thursday: bring one, take one' },
  { id: 'mill', type: 'picture', url: pictureOf('Mill Yard'), shows: 'A red brick mill with lit windows' },
]

/**
 * `draggable={false}` stops the browser from starting its own drag of the image when somebody
 * pulls at the slide.
 */
const Picture = ({ slide }: SlideProps<Extract<Slide, { type: 'picture' }>>) => (
  <img className={styles.picture} src={slide.url} alt={slide.shows} draggable={false} />
)

const Words = ({ slide }: SlideProps<Extract<Slide, { type: 'words' }>>) => (
  <p className={`${text.heading4} ${styles.words}`}>{slide.text}</p>
)

/**
 * The keys must equal the `type` values of `Slide`; a new kind of slide needs an entry here as
 * well.
 */
const views = { picture: Picture, words: Words }

/**
 * All three share the `slides` array. `slice(0, 1)` makes a new array with just the roof picture
 * and leaves the shared one whole.
 */
function Carousels() {
  return (
    <StateGrid>
      <State name="Pictures and words, five seconds each">
        <div className={styles.place}>
          <Carousel aria-label="In the house" slides={slides} views={views} itemDuration={5} />
        </div>
      </State>
      <State name="Without dots, until they are needed">
        <div className={styles.place}>
          <Carousel aria-label="In the house, quietly" slides={slides} views={views} showDots={false} />
        </div>
      </State>
      <State name="A single slide">
        <div className={styles.place}>
          <Carousel aria-label="On the roof" slides={slides.slice(0, 1)} views={views} />
        </div>
      </State>
    </StateGrid>
  )
}
