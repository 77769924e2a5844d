import type { Audience } from '~/data/audiences/audience'
import { audienceClient, type WrittenAudience, writtenIn } from '~/data/audiences/audience-client'
import { createDraft } from '~/parts/editing/draft'
import type { Change } from '~/platform/changes'

/** What somebody makes of an audience, or of a new one, which has an id once it is saved. */
export function createAudienceDraft(audience?: Audience) {
  let id = audience?.id
  const create = audienceClient.createAudienceOnce()
  async function send({ before, after }: Change<WrittenAudience>): Promise<Audience> {
    const wanted = { ...after, name: after.name.trim() }
    const saved = await (id ? audienceClient.changeAudience(id, { before, after: wanted }) : create(wanted))
    id = saved.id
    return saved
  }
  const start = audience ? writtenIn(audience) : { name: '', description: '', networkId: null, rules: [] }
  return { draft: createDraft<WrittenAudience, Audience>(start, send, { readAnswer: writtenIn }), getId: () => id }
}
