/*
 * Shows a small panel beside the text in one of two cases. A freshly pasted address that can be
 * embedded comes first, with a button that turns it into an embed; otherwise a caret inside a link
 * brings up its address with buttons to change or remove it. Changing swaps those buttons for
 * LinkForm in the same panel. What is shown is derived from the editor state, apart from
 * isEditing.
 */
import { MonitorPlay, Pencil, Unlink } from 'lucide-react'
import { type EditorState, TextSelection } from 'prosemirror-state'
import { use, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { useTranslations } from '~/kit/translations'
import { getTextLinkTarget } from '../../link-target'
import { canBeEmbedded } from '../../known-embeds'
import { ViewerContext } from '../../viewer-context'
import { useEditor, useEditorState } from '../editor-context'
import { addInlineEmbed } from './add-inline-embed'
import { BesideText } from './beside-text'
import { linkEntityUtils, selectLink } from './link-entities'
import { LinkForm } from './link-form'
import { findPastedLink } from './linkify-plugin'
import { ToolButton } from './tool-button'
import * as styles from './tools.css'
import { useIsWriting } from './use-is-writing'

/** Below the link in which the caret stands: where it leads, and what can be done with it. */
export function LinkMenu() {
  const { translate } = useTranslations()
  const { getEditorState, setEditorState, getEditorRef } = useEditor()
  const viewer = use(ViewerContext)
  const panel = useRef<HTMLDivElement>(null)
  const isWriting = useIsWriting(panel)
  const [isEditing, setIsEditing] = useState(false)
  const pasted = useEditorState(findPastedLink)
  // An empty string still means that there is a link, so the checks compare with undefined and not
  // with falsiness.
  const url = useEditorState(findUrlAtCaret)
  // Of no other letter it needs to know.
  const from = useEditorState((state) =>
    isEditing || findUrlAtCaret(state) !== undefined ? state.selection.from : undefined,
  )
  // Set during rendering, so React renders again at once. Without it, the form would reappear when
  // somebody comes back to the text.
  if (isEditing && !isWriting) setIsEditing(false)

  if (isWriting && pasted && canBeEmbedded(pasted.url, viewer)) {
    return (
      <BesideText ref={panel} from={pasted.from} to={pasted.to} side="below" className={styles.linkMenu}>
        <Button
          category="blind"
          size="small"
          icon={MonitorPlay}
          onClick={() => {
            setEditorState(addInlineEmbed(getEditorState(), pasted))
            getEditorRef()?.focus()
          }}
        >
          {translate('Show it in the text')}
        </Button>
      </BesideText>
    )
  }
  if (!isWriting || from === undefined) return null
  const edit = () => {
    // The form works on what is selected, so a caret is first widened to the whole link. That
    // selection is no longer empty and findUrlAtCaret gives undefined for it; isEditing is what
    // keeps the panel in place.
    setEditorState(selectLink(getEditorState()))
    setIsEditing(true)
  }
  const remove = () => {
    // Removal affects the selected part alone, hence the whole link is selected first.
    const unlinked = linkEntityUtils.removeLinkAtSelection(selectLink(getEditorState()))
    // Puts a caret at the head of that selection, so that the next letter typed doesn't replace
    // the unlinked words.
    setEditorState(unlinked.apply(unlinked.tr.setSelection(TextSelection.near(unlinked.selection.$head))))
  }
  return (
    <BesideText ref={panel} from={from} to={from} side="below" className={styles.linkMenu}>
      {isEditing ? (
        <LinkForm onDone={() => setIsEditing(false)} />
      ) : (
        <>
          <a {...getTextLinkTarget(url, true)} className={styles.linkAddress} dir="ltr">
            {url?.replace(/^(https?:\/\/|mailto:)/, '')}
          </a>
          <ToolButton icon={Pencil} label={translate('Change the link')} onPress={edit} />
          <ToolButton icon={Unlink} label={translate('Remove the link')} onPress={remove} />
        </>
      )}
    </BesideText>
  )
}

function findUrlAtCaret(state: EditorState): string | undefined {
  // With words selected there is no address to show, even if they lie inside a link.
  const entity = state.selection.empty ? linkEntityUtils.getCurrentEntity(state) : undefined
  return entity?.type === 'LINK' ? (entity.data?.url ?? '') : undefined
}
