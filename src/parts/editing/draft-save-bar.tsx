import { observer } from 'mobx-react-lite'
import type { Draft } from './draft'
import { EditorSaveBar } from './editor-page'

interface Props {
  draft: Pick<Draft<object>, 'changes' | 'isSaving' | 'undo' | 'save'>
  /** While something is missing or wrong. */
  isDisabled?: boolean
  /** What saving leads to. */
  note?: string
}

/** The two ways out of whatever somebody has changed in a tab. */
export const DraftSaveBar = observer(function DraftSaveBar({ draft, ...properties }: Props) {
  return (
    <EditorSaveBar
      {...properties}
      changes={draft.changes}
      isSaving={draft.isSaving}
      onCancel={draft.undo}
      onSave={() => void draft.save()}
    />
  )
})
