import { useEffect, useEffectEvent, useId, useState } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { SuggestionList } from '~/kit/fields/suggestion-list'
import { panel } from '~/kit/fields/suggestion-list.css'
import { type SuggestionRow, isMeantBy } from '~/kit/fields/suggestions'
import { type SuggestionOptions, useSuggestionList } from '~/kit/fields/use-suggestion-list'
import { useTranslations } from '~/kit/translations'
import { addLayer } from '~/platform/layers'
import type { TextMention } from '~/platform/texts/rich-text'
import { useEditor, useEditorState } from '../editor-context'
import { type TriggerOptions, findActiveMentionTrigger } from './active-trigger'
import { BesideText } from './beside-text'
import { insertMention } from './mentions'
import * as styles from './tools.css'
import { useIsWriting } from './use-is-writing'

export interface SuggestionsDropdownProps<Row extends SuggestionRow>
  extends TriggerOptions, Omit<SuggestionOptions<Row>, 'footerItems' | 'getRowsAtHand'> {
  /** What is stored of a chosen row. */
  toMention(row: Row): TextMention
  onChosen?(row: Row): void
}

/** What can be mentioned, while somebody types "@han". It stands inside an editor, whose text keeps the focus. */
export function SuggestionsDropdown<Row extends SuggestionRow>({
  trigger,
  supportWhitespace = false,
  supportDot = false,
  toMention,
  onChosen,
  ...options
}: SuggestionsDropdownProps<Row>) {
  const { translate } = useTranslations()
  const { getEditorState, setEditorState, getEditorRef } = useEditor()
  const isWriting = useIsWriting()
  const settings = { trigger, supportWhitespace, supportDot }
  const from = useEditorState((state) => findActiveMentionTrigger(state, settings)?.from)
  const typed = useEditorState((state) => findActiveMentionTrigger(state, settings)?.query ?? '')
  /** Where somebody has closed the list, and goes on writing. */
  const [closedAt, setClosedAt] = useState<number>()
  if (from === undefined && closedAt !== undefined) setClosedAt(undefined)
  const isOpen = isWriting && from !== undefined && from !== closedAt

  const { inputProps, listProps } = useSuggestionList<Row>({
    ...options,
    typed,
    isOpen,
    setIsOpen: () => setClosedAt(from),
    isChosen: () => false,
    pause: 300,
    onChoose(row) {
      const state = getEditorState()
      const range = findActiveMentionTrigger(state, settings)
      if (!range) return
      setEditorState(insertMention(state, { trigger, mention: toMention(row), range }))
      onChosen?.(row)
    },
  })
  const { found, active, entries, listId, pick } = listProps
  // "@home I have" is a sentence, and no name that nobody has.
  const isSentence = /[\s.]/.test(typed) && found.rows?.length === 0 && !found.hasFailed
  const isShown = isOpen && !isSentence

  const press = useEffectEvent((event: KeyboardEvent) => {
    const { key, shiftKey, ctrlKey, altKey, metaKey } = event
    // A Return that ends a composed word picks nobody; Safari tells it only by this code.
    const isComposing = event.isComposing || event.keyCode === 229
    if (isComposing || shiftKey || ctrlKey || altKey || metaKey) return
    if (key === 'Enter' && !active) {
      // Whoever types a whole name doesn't wait for the search.
      const meant = entries.find(({ isOff, ...entry }) => !isOff && entry.kind === 'row' && isMeantBy(entry.row, typed))
      if (!meant) return
      event.preventDefault()
      return pick(meant)
    }
    // Without a list, the arrow keys move the caret.
    if (entries.length === 0 && !found.isLoading && key !== 'Escape') return
    inputProps.onKeyDown({
      key,
      nativeEvent: event,
      preventDefault: () => event.preventDefault(),
      stopPropagation: () => event.stopPropagation(),
    })
  })
  useEffect(() => {
    const text = isShown ? getEditorRef()?.dom : undefined
    // Before the editor hears of it.
    text?.addEventListener('keydown', press, true)
    return () => text?.removeEventListener('keydown', press, true)
  }, [isShown, getEditorRef])

  // The phone's back button closes the list, and not what the text stands in.
  const layerId = useId()
  const close = useEffectEvent(() => setClosedAt(from))
  useEffect(() => (isShown ? addLayer(layerId, () => close(), true) : undefined), [isShown, layerId])

  const activeId = inputProps['aria-activedescendant']
  useEffect(() => {
    const text = isShown ? getEditorRef()?.dom : undefined
    const attributes = { 'aria-autocomplete': 'list', 'aria-controls': listId, 'aria-activedescendant': activeId }
    for (const [name, value] of Object.entries(attributes)) if (value) text?.setAttribute(name, value)
    return () => Object.keys(attributes).forEach((name) => text?.removeAttribute(name))
  }, [isShown, listId, activeId, getEditorRef])

  if (!isShown) return null
  return (
    <BesideText from={from} to={from} side="below" className={`${panel} ${styles.suggestions}`}>
      <VisuallyHidden as="p" role="status">
        {translate('Suggestions list. Use up and down keys to move between them and then press enter to select.')}
      </VisuallyHidden>
      <SuggestionList {...listProps} />
    </BesideText>
  )
}
