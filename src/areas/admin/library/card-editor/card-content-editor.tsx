import { autorun, toJS } from 'mobx'
import { useEffect, useEffectEvent, useImperativeHandle } from 'react'
import type { CardModel } from '~/data/cards/card'
import { clmCardHelper } from '~/data/cards/clm-card-helper'
import { libraryService } from '~/data/library/library-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EditorColumns } from '~/parts/library/editing/editor-columns'
import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { askBeforeReplacing } from '../editor/replacing'
import { ClmCardEditorForm } from './card-editor-form'
import { ClmCardEditorPreview } from './card-editor-preview'
import { describeNewCard, openCard } from './open-card'
import { getDefaultName } from './texts-of-card'

/** Its address may be another one after a save. */
const readCardNow = async (contentId: string): Promise<CardModel> => {
  const { contentUrl = '' } = (await libraryService.getContent(contentId)) ?? {}
  return clmCardHelper.readModel(clmCardHelper.getPackageAddress(contentUrl))
}

/** A card, new or stored: what it says and shows, and beside it how that looks on a display. */
export function ClmCardContentEditor({ content, channel, onEditorChange, ref }: TypeEditorProps) {
  const { result: card, hasFailed, reload } = useLoaded(() => openCard(content))
  const isNew = '_isCreate' in content
  const template = isNew ? content.template : undefined

  const tell = useEffectEvent(onEditorChange)
  useEffect(() => {
    // What couldn't be read must not be saved: it would be empty.
    if (!card) return tell({ isDirty: isNew, isUntouched: true, isValid: false })
    const { form } = card
    return autorun(() =>
      tell({
        isDirty: isNew || form.isChanged,
        isUntouched: !form.isChanged,
        isValid: form.isValid,
        defaultName: getDefaultName(form.model) ?? template?.name ?? t('LIBRARY.CARDS.CARD', 'Card'),
      }),
    )
  }, [card, isNew, template])

  useImperativeHandle(ref, () => ({
    getModel() {
      if (!card) throw new Error(t('LIBRARY.CARDS.NOT_READ', 'This card couldn’t be read, so it can’t be saved.'))
      const model = toJS(card.form.model)
      if (isNew) return describeNewCard(content, model)
      if (!card.form.isChanged) return {}
      card.known.push(model)
      return askBeforeReplacing(card.known, () => readCardNow(content.id)).then(() => ({ model }))
    },
    cancel: () => card?.form.restore(),
  }))

  if (hasFailed) {
    return (
      <LoadFailure
        text={t('LIBRARY.CARDS.NOT_LOADED', 'What this card shows didn’t load. Nothing of it is lost.')}
        onTryAgain={reload}
      />
    )
  }
  if (!card) return <Skeleton height={480} borderRadius={20} />
  return (
    <EditorColumns isLive preview={<ClmCardEditorPreview {...{ card, content, channel }} />}>
      <ClmCardEditorForm form={card.form} />
    </EditorColumns>
  )
}
