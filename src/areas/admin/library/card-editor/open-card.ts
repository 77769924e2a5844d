import type { CardManifest, CardModel } from '~/data/cards/card'
import { clmCardHelper } from '~/data/cards/clm-card-helper'
import type { Content, ContentMetadata } from '~/data/library/content'
import type { NewContent } from '~/data/library/editing/content-editing'
import { CardEnums } from '~/platform/enums/card-enums'
import { deepCopy } from '~/platform/records'
import { createCardForm } from './card-form'
import type { ShownCard } from './card-page'

export type OpenCard = Awaited<ReturnType<typeof openCard>>

/** Reads all that editing a card needs. Without its model or its form there is nothing to edit, so this rejects. */
export async function openCard(content: NewContent | Content) {
  const begun = describe(content)
  const { packageAddress } = begun
  const [schema, model, manifest] = await Promise.all([
    clmCardHelper.readSchema(packageAddress),
    clmCardHelper.readModel(packageAddress),
    clmCardHelper.readManifest(packageAddress),
  ])
  const metadata = [...begun.metadata, ...readMetadata(manifest)]
  return {
    shown: { ...begun, metadata } satisfies ShownCard,
    /** What it said then, and whatever is saved of it from here. The form goes on with the same records. */
    known: [deepCopy(model)],
    form: createCardForm({ packageAddress, schema, model }),
    /** Any size will do: the page arranges itself. */
    isResponsive: schema.schema.editor?.preview?.scale === 'auto',
  }
}

/** A new card shows its template, and asks for tokens in its name. */
function describe(content: NewContent | Content): ShownCard {
  if (!('_isCreate' in content)) {
    const { id: subjectId, contentUrl = '', metadata = [] } = content
    return { subjectId, subjectType: 'Content', packageAddress: clmCardHelper.getPackageAddress(contentUrl), metadata }
  }
  const { cardTemplateUrl = '', cardTemplateType } = content.template ?? {}
  const subjectId = cardTemplateType?.id ?? ''
  return { subjectId, subjectType: 'ContentTemplate', packageAddress: cardTemplateUrl, metadata: [] }
}

/** What a card's manifest says, as the library writes it down. Texts stay as they are. */
function readMetadata(manifest: CardManifest = {}): ContentMetadata[] {
  return CardEnums.ManifestMetadata.flatMap(([field, key]) => {
    const value = manifest[field]
    return value ? [{ key, value: typeof value === 'string' ? value : JSON.stringify(value) }] : []
  })
}

/** What the library takes. It reads the manifest itself. */
export const describeNewCard = ({ template }: NewContent, model: CardModel) => ({
  model,
  templateId: template?.id,
  templateType: template?.cardTemplateType?.key,
})
