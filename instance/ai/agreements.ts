import { createHash } from 'node:crypto'
import type { Agreements, ServerAgreement } from '~/data/ai/agreement'
import { setting } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import { findSentFile } from '../workspaces/workspace'

declare module '../core/data' {
  interface Settings {
    /** What people have to accept before AI is switched on: each version, the newest last. */
    aiTerms: { versions: Terms[] }
  }
  interface Records {
    aiSignatures: Signature
  }
}

interface Terms {
  type: string
  version: string
  body: string
}

interface Signature extends Stored, Pick<Terms, 'type' | 'version'> {
  personId: string
  text: string
}

const aiTerms = setting('aiTerms', { versions: [] })

export const agreementOperations = {
  'GET /agreements/me': (call: Call): Agreements<ServerAgreement> =>
    Object.fromEntries(
      [...new Set(aiTerms(call.data).versions.map(({ type }) => type))].map((type) => {
        const shown = versionsOf(type, call).map((terms) => showTerms(terms, call))
        return [type, { latest: shown.at(-1), accepted: shown.findLast(({ status }) => status === 'Accepted') ?? null }]
      }),
    ),
  'GET /agreements/me/:name': (call: Call<'/:name'>) => showTerms(findTerms(call), call),
  'GET /agreements/:name/:version': (call: Call<'/:name/:version'>) =>
    showTerms(findTerms(call, call.params.version), call),

  'POST /agreements/:name': (call: Call<'/:name'>) => {
    const terms = findTerms(call)
    const { signatureUrl, signatureChecksum, agreementChecksum } = call.body<Record<string, string>>()
    const signature = findSentFile(signatureUrl ?? '', call.data)
    if (!signature || checksumOf(signature.content) !== signatureChecksum) throw new Refusal(400, 'Nobody has signed.')
    if (agreementChecksum !== checksumOf(terms.body))
      throw new Refusal(409, 'The terms have changed. Please read them again.')
    const { type, version } = terms
    const text = Buffer.from(signature.content).toString()
    call.data.aiSignatures.add({ ...newRecord(), personId: call.me.id, type, version, text })
    return showTerms(terms, call)
  },
}

const checksumOf = (content: string | Uint8Array) => createHash('sha256').update(content).digest('hex')

const versionsOf = (type: string, { data }: Pick<Call, 'data'>) =>
  aiTerms(data).versions.filter((terms) => terms.type === type)

/** The newest, unless a version is named. */
function findTerms(call: Call<'/:name'>, version?: string): Terms {
  const terms = versionsOf(call.params.name, call).findLast((one) => !version || one.version === version)
  if (!terms) throw new Refusal(404)
  return terms
}

function showTerms({ type, version, body }: Terms, { data, me }: Pick<Call, 'data' | 'me'>): ServerAgreement {
  const signature = data.aiSignatures
    .all()
    .find((one) => one.personId === me.id && one.type === type && one.version === version)
  const status = signature ? 'Accepted' : 'Pending'
  return { type, version, body, bodyChecksum: checksumOf(body), status, acceptedAt: signature?.createdAt }
}
