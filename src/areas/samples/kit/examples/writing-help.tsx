/*
 * Places the writing help inside a small editor that already holds two sentences, so that there is
 * something to select and change.
 */
import { LiteEditor } from '~/kit/rich-text/editor/lite-editor'
import { WritingHelp } from '~/parts/ai/writing-help'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Help with writing', Example: HelpWithWriting }

function HelpWithWriting() {
  return (
    <StateGrid>
      <State name="With the selected words, or the whole text" wide>
        <PlacedScreen Screen={HelpedText} properties={{}} />
      </State>
    </StateGrid>
  )
}

/**
 * Declared at module level because React remounts a component whose function is new, and an editor
 * would then lose what was typed.
 */
const HelpedText = () => (
  <LiteEditor
    ariaLabel="Post"
    content="The kiln is warm, so please bring your bowls until noon. We utilise it on Friday, too."
  >
    <WritingHelp />
  </LiteEditor>
)
