/*
 * Shows the basics of the look: type steps, colours, tints taken from content, surfaces and
 * shadows. The samples come from lists at the end, whose names are looked up in the kit's classes
 * and tokens while drawing. Names are printed beside the samples, so what is seen can be found
 * again in code.
 */
import { grow, row, stack } from '~/kit/styles/arranging.css'
import { card, deep, flatCard, rule, wash, well } from '~/kit/styles/surfaces.css'
import { soft, text } from '~/kit/styles/text.css'
import { type ColorName, colors, hexColors, shadows } from '~/kit/styles/tokens'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'
import * as styles from './style.css'

export const example: KitExample = { group: 'Style', title: 'Type, colours and surfaces', Example: Style }

function Style() {
  // A tint is set as the custom property --tint on the wrapper, and both blocks inside inherit it.
  // That way one colour reaches the wash and the deep surface without a class for each tint.
  return (
    <StateGrid>
      <State name="Type" wide>
        {typeSteps.map(([step, sample]) => (
          <div key={step} className={styles.typeStep}>
            <span className={`${text[step]} ${grow}`}>{sample}</span>
            <span className={`${text.caption} ${soft}`}>{step}</span>
          </div>
        ))}
      </State>
      <State name="Colours" wide>
        <div className={styles.swatches}>
          {colorNames.map((name) => (
            <div key={name} className={stack}>
              <span className={styles.swatch} style={{ background: colors[name] }} />
              <span className={`${text.overline} ${soft}`}>{name}</span>
            </div>
          ))}
        </div>
      </State>
      <State name="Colour from content: ground, text on it, block" wide>
        <div className={styles.tones}>
          {tints.map(([name, tint]) => (
            <div key={name} className={stack} style={{ '--tint': tint }}>
              <span className={`${wash} ${styles.tone}`}>{name}</span>
              <span className={`${deep} ${styles.tone}`}>{name}</span>
            </div>
          ))}
        </div>
      </State>
      <State name="Surfaces" wide>
        <div className={styles.surfaces}>
          <div className={card}>Card</div>
          <div className={flatCard}>Flat card, on white</div>
          <div className={well}>Well</div>
        </div>
        <hr className={rule} />
      </State>
      <State name="Shadows" wide>
        <div className={`${row} ${styles.lifts}`}>
          {shadowNames.map(([name, meaning]) => (
            <div key={name} className={styles.lift} style={{ boxShadow: shadows[name] }}>
              <b>{name}</b>
              <span className={`${text.caption} ${soft}`}>{meaning}</span>
            </div>
          ))}
        </div>
      </State>
    </StateGrid>
  )
}

/**
 * The first word is a key into the text classes and the second is the sample. The const assertion
 * keeps the keys as exact words; as plain strings they could not index the classes by type.
 */
const typeSteps = [
  ['heading1', 'Good morning'],
  ['heading2', 'Summer on the roof'],
  ['heading3', 'What moves first'],
  ['heading4', 'News for you'],
  ['heading5', 'Noodle week starts Monday'],
  ['bodyLg', 'After two winters the brick is clean'],
  ['bodyMd', 'Friday from five, Harbour House'],
  ['bodySm', 'Today, 08:30 to 17:00'],
] as const

/**
 * Any CSS colour can stand here, since it goes into the custom property unchanged. The name is the
 * key and has to be unique.
 */
const tints = [
  ['Roof', '#c8553d'],
  ['Lunch', '#e09f3e'],
  ['Garden', '#2a9d8f'],
] as const

/**
 * The first word picks the shadow token and the second says how high the surface seems to lie,
 * from lowest to highest.
 */
const shadowNames = [
  ['sm', 'lies'],
  ['md', 'lifts'],
  ['lg', 'floats'],
  ['xl', 'covers'],
] as const

/**
 * Object.keys gives plain strings, hence the cast. The names come from hexColors but are looked up
 * in colors, so both need the same keys, or a swatch has no background. A colour added there shows
 * up here by itself.
 */
const colorNames = Object.keys(hexColors) as ColorName[]
