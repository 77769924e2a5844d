import { RAZEnums } from '~/platform/enums/raz-enums'
import type { RegistrationPolicy } from '~/data/devices/registration/registration'
import { apiKeyOf } from '../accounts/account'
import { accountOf } from '../core/accounts'
import type { Call } from '../core/service'
import { zip } from '../core/zip'

const { BrightSignAutoRun, CiscoCRE } = RAZEnums.PolicyType

/** What devices read to find their organisation: a document, a script, or an archive with both. */
export function policyFile(policy: RegistrationPolicy, { data, me, origin }: Call): Response {
  const { username, password, protocol = 'https', slot = 1, version } = policy
  const placement = {
    orvantiUrl: origin,
    apiKey: apiKeyOf(accountOf(me, data)),
    networkId: policy.networkId,
    channelId: policy.channelId ?? null,
    channelPublishMode: policy.channelPublishMode,
    channelPlaybackMode: policy.channelPlaybackMode ?? null,
    deviceGroupId: policy.deviceGroupId,
    deviceDescription: policy.deviceDescription ?? null,
    deviceTags: policy.deviceTags,
  }
  if (policy.type === CiscoCRE) {
    const login = version === '9.8' ? { username, password } : {}
    const settings = JSON.stringify({ ...placement, ...login, protocol, slot }, null, 2)
    return asFile(`const xapi = require('xapi')\n\nconst player = ${settings}\n\n${openPlayer}`, 'text/javascript')
  }
  if (policy.type !== BrightSignAutoRun) return asFile(JSON.stringify(placement), 'application/json')

  const { nTPServer, timeZone, proxyServer, dHCPSettings, customScript } = policy
  const settings = { ...placement, network: { nTPServer, timeZone, proxyServer, dHCPSettings } }
  const archive = zip([
    { path: 'autorun.brs', content: Buffer.from(`' Starts the player.\n${customScript ?? ''}\n`) },
    { path: 'settings.json', content: Buffer.from(JSON.stringify(settings, null, 2)) },
  ])
  return asFile(new Uint8Array(archive), 'application/zip')
}

const asFile = (content: string | Uint8Array<ArrayBuffer>, type: string) =>
  new Response(content, { headers: { 'Content-Type': type } })

const openPlayer = `xapi.command('UserInterface WebView Display', {
  Url: player.orvantiUrl + '/app/pwa',
  Target: 'OSD',
})
`
