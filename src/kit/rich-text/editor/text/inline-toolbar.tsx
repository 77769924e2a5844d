import {
  AtSign,
  Bold,
  Ellipsis,
  Heading1,
  Heading2,
  Heading3,
  Italic,
  Link,
  List,
  ListOrdered,
  Quote,
  Strikethrough,
} from 'lucide-react'
import { type ComponentType, type ReactNode, useState } from 'react'
import { Toolbar } from 'react-aria-components/Toolbar'
import type { IconShape } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { applyChange } from '../block-commands'
import { useEditor, useEditorState } from '../editor-context'
import {
  type Formatting,
  allFormattings,
  hasBlockType,
  hasStyle,
  isBehindWord,
  toggleBlockType,
  toggleStyle,
} from './formats'
import { linkEntityUtils, selectLink } from './link-entities'
import { LinkForm } from './link-form'
import { TextColorPicker } from './text-color-picker'
import { ToolButton } from './tool-button'
import * as styles from './tools.css'

export interface InlineToolbarProps {
  /** They always stand in the same order. */
  availableFormattings?: readonly Formatting[]
  /** Of the host's help with writing. It stands first. */
  AskAIButton?: ComponentType
  /** A button for "@", where the editor has a list of whom it can mention; "rarely" where a phone has no room for it. */
  hasMentions?: boolean | 'rarely'
  /** More `ToolButton`s, at the end. */
  children?: ReactNode
}

/** Changes how the selected words look, and what they lead to. It stands inside an editor, which can place it elsewhere. */
export function InlineToolbar({
  availableFormattings = allFormattings,
  AskAIButton,
  hasMentions = false,
  children,
}: InlineToolbarProps) {
  const { translate } = useTranslations()
  const [isLinking, setIsLinking] = useState(false)
  const [hasMore, setHasMore] = useState(false)
  if (isLinking) return <LinkForm onDone={() => setIsLinking(false)} />

  const has = (formatting: Formatting) => availableFormattings.includes(formatting)
  const styleTools: [Formatting, IconShape, string][] = [
    ['BOLD', Bold, translate('Bold')],
    ['ITALIC', Italic, translate('Italic')],
    ['STRIKETHROUGH', Strikethrough, translate('Struck through')],
  ]
  const blockTools: [Formatting, IconShape, string][] = [
    ['header-one', Heading1, translate('Large heading')],
    ['header-two', Heading2, translate('Heading')],
    ['header-three', Heading3, translate('Small heading')],
    ['blockquote', Quote, translate('Quotation')],
    ['unordered-list-item', List, translate('List')],
    ['ordered-list-item', ListOrdered, translate('Numbered list')],
  ]
  return (
    <Toolbar aria-label={translate('Format')} className={styles.toolbar} data-open={hasMore || undefined}>
      {AskAIButton && <AskAIButton />}
      {styleTools.map(
        ([name, icon, label]) => has(name) && <InlineStyleButton key={name} {...{ name, icon, label }} />,
      )}
      <AnchorButton onOpenForm={() => setIsLinking(true)} />
      {blockTools.map(([name, icon, label]) => has(name) && <BlockTypeButton key={name} {...{ name, icon, label }} />)}
      {has('color') && <TextColorPicker />}
      {hasMentions && <MentionButton isRare={hasMentions === 'rarely'} />}
      {children}
      <ToolButton
        icon={Ellipsis}
        label={translate('More formats')}
        aria-expanded={hasMore}
        className={styles.more}
        onPress={() => setHasMore(!hasMore)}
      />
    </Toolbar>
  )
}

interface FormatProps {
  name: Formatting
  icon: IconShape
  label: string
}

/** What a phone shows at once. */
const common = new Set<Formatting>(['BOLD', 'header-one', 'unordered-list-item'])

function InlineStyleButton({ name, ...button }: FormatProps) {
  const { getEditorState, setEditorState } = useEditor()
  const isOn = useEditorState((state) => hasStyle(state, name))
  const press = () => setEditorState(toggleStyle(getEditorState(), name))
  return <ToolButton {...button} isPressed={isOn} isRare={!common.has(name)} onPress={press} />
}

function BlockTypeButton({ name, ...button }: FormatProps) {
  const { getEditorState, setEditorState } = useEditor()
  const isOn = useEditorState((state) => hasBlockType(state, name))
  const press = () => setEditorState(toggleBlockType(getEditorState(), name))
  return <ToolButton {...button} isPressed={isOn} isRare={!common.has(name)} onPress={press} />
}

/** Takes the link from selected words that have one. At the caret, it changes where the link leads. */
function AnchorButton({ onOpenForm }: { onOpenForm(): void }) {
  const { translate } = useTranslations()
  const { getEditorState, setEditorState } = useEditor()
  const isOnLink = useEditorState((state) => linkEntityUtils.hasEntity(state, 'LINK'))
  const press = () => {
    const state = getEditorState()
    if (isOnLink && !state.selection.empty) return setEditorState(linkEntityUtils.removeLinkAtSelection(state))
    if (isOnLink) setEditorState(selectLink(state))
    onOpenForm()
  }
  return <ToolButton icon={Link} label={translate('Insert/edit link')} isPressed={isOnLink} onPress={press} />
}

/** People can type the sign as well. */
function MentionButton({ isRare }: { isRare: boolean }) {
  const { translate } = useTranslations()
  const { getEditorState, setEditorState, getEditorRef } = useEditor()
  const press = () => {
    const state = getEditorState()
    const { from, to } = state.selection
    setEditorState(applyChange(state, (change) => change.insertText(isBehindWord(state) ? ' @' : '@', from, to)))
    getEditorRef()?.focus()
  }
  return <ToolButton icon={AtSign} label={translate('Mention')} isRare={isRare} onPress={press} />
}
