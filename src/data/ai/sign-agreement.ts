import { createTextFileSender } from '~/data/uploads/text-files'
import { findChecksum } from '~/platform/checksum'
import type { Agreement } from './agreement'
import { contentIntelligenceApiService } from './content-intelligence-api-service'

/** The signature is a small file with the name that somebody has typed, and when. */
export async function signAgreement({ type, bodyChecksum = '' }: Agreement, name: string): Promise<void> {
  const signature = `${name}\n${new Date().toISOString()}\n`
  const file = new File([signature], 'signature.txt', { type: 'text/plain' })
  const address = await createTextFileSender()(file, () => {})
  await contentIntelligenceApiService.acceptAgreement(type, address, await findChecksum(signature), bodyChecksum)
}
