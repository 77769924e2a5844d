import { useEffect, useState } from 'react'
import type { WebhookType } from '~/data/webhooks/webhook'
import { webhookService } from '~/data/webhooks/webhook-service'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import { SaveFooter } from '~/parts/editing/save-footer'
import { LoadFailure } from '~/parts/screens/load-failure'
import { byItem, findChangedFields, repeatChange } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { isAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'

/** Which address hears of what. */
export default function IntegrationsEditWebhook({
  resolve: { model },
  close,
  dismiss,
  guard,
}: DialogProps<'integrationsEditWebhook'>) {
  const types = useLoaded(webhookService.getTypes)
  const [start] = useState({
    name: model?.name ?? '',
    callbackUrl: model?.callbackUrl ?? '',
    description: model?.description ?? '',
    typeIds: (model?.webhookTypes ?? []).map(({ id }) => id),
  })
  const [fields, setFields] = useState(start)
  const change = (changed: Partial<typeof start>) => setFields({ ...fields, ...changed })
  const changes = findChangedFields(start, fields)
  const isChanged = Object.keys(changes).length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const { name, callbackUrl, description, typeIds } = fields
  const isWhole = /^https?:\/\/./i.test(callbackUrl.trim()) && isAddress(callbackUrl.trim())
  const save = async () => {
    const webhookTypes = toTypes(typeIds)
    if (!model) {
      const written = { name: name.trim(), callbackUrl: callbackUrl.trim(), description, webhookTypes }
      return webhookService.createSubscription(written)
    }
    const { typeIds: hasOtherTypes, ...texts } = changes
    return webhookService.updateSubscription(model.id, {
      ...texts,
      ...(texts.callbackUrl && { callbackUrl: texts.callbackUrl.trim() }),
      ...(hasOtherTypes && { webhookTypes: await changeTypes(model.id, start.typeIds, typeIds) }),
    })
  }
  return (
    <>
      <ModalHeader>{model ? t('WEBHOOKS.EDIT', 'Edit webhook') : t('WEBHOOKS.ADD', 'Add webhook')}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          autoFocus={!model}
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          value={name}
          onChange={({ target }) => change({ name: target.value })}
        />
        <Input
          type="url"
          label={t('WEBHOOKS.ADDRESS', 'Address to call')}
          labelRequired
          placeholder="https://"
          value={callbackUrl}
          error={
            callbackUrl.length > 8 && !isWhole
              ? t('WEBHOOKS.NO_ADDRESS', 'Enter a whole address that begins with https://')
              : undefined
          }
          onChange={({ target }) => change({ callbackUrl: target.value })}
        />
        <TextArea
          label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
          value={description}
          onChange={({ target }) => change({ description: target.value })}
        />
        {types.result ? (
          groupByCategory(types.result.items).map(([category, items]) => (
            <CheckboxGroup
              key={category}
              label={category}
              options={items.map((type) => ({ value: type.id, label: type.name, hint: type.description }))}
              value={typeIds}
              onChange={(chosen) => {
                const others = typeIds.filter((id) => !items.some((type) => type.id === id))
                change({ typeIds: [...others, ...chosen] })
              }}
            />
          ))
        ) : types.hasFailed ? (
          <LoadFailure text={t('WEBHOOKS.NO_EVENTS', 'The events didn’t load.')} onTryAgain={types.reload} />
        ) : (
          <LoadingForm fields={2} />
        )}
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && name.trim() !== '' && isWhole && typeIds.length > 0}
        save={save}
        onSaved={close}
        onCancel={() => void dismiss('cancel')}
        saveLabel={model ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
        failure={t('WEBHOOKS.NOT_SAVED', 'The webhook wasn’t saved. Please try again.')}
      />
    </>
  )
}

const toTypes = (ids: readonly string[]) => ids.map((id) => ({ id }))

/** They go out as a whole, so what somebody else has done to them meanwhile has to be among them. */
async function changeTypes(id: string, before: readonly string[], after: readonly string[]) {
  const { webhookTypes } = await webhookService.getSubscription(id)
  const current = toTypes(webhookTypes.map((type) => type.id))
  return [
    ...repeatChange(
      current,
      { before: toTypes(before), after: toTypes(after) },
      byItem((type) => type.id),
    ),
  ]
}

/** In the order in which the server names them. */
function groupByCategory(types: readonly WebhookType[]): [string, WebhookType[]][] {
  const categories = [...new Set(types.map(({ category }) => category))]
  return categories.map((category) => [category, types.filter((type) => type.category === category)])
}
