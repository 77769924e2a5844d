import { t } from '~/platform/texts/texts'

/** Somebody who hosts meetings online. */
interface ConferenceProvider {
  /** What requests name it by. */
  provider: string
  name: string
  /** The class name of an icon. */
  icon: string
  /** On the button that leads to the meeting. */
  joinLabel: string
}

interface Meeting {
  providerType?: string
  url?: string
}

/** Where people meet who aren't at the place. */
export const conferenceHelper = {
  /** Nothing for passports that host no meetings. */
  getConferenceProviderTypeFromConferencePassportType: findHost,
  /** Nothing for calendars whose rooms bring no meetings of their own. */
  getConferenceProviderTypeFromResourceProviderType: findHost,

  getConferenceProvider(providerType: string | null | undefined): ConferenceProvider | undefined {
    const name = findHost(providerType)
    if (!name) return undefined
    const joinLabel = t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.JOIN_WITH', 'Join with {{name}}', { name })
    return { provider: name, name, icon: 'icon-video', joinLabel }
  },

  /** Whether there is a meeting to join. Whoever hosts it, its address has to be one of the web. */
  isConferenceSupported: (meeting: Meeting | null | undefined): meeting is Meeting & { url: string } =>
    /^https?:\/\//i.test(meeting?.url ?? '') && URL.canParse(meeting?.url ?? ''),

  getJoinLabel: (meeting: Meeting): string =>
    conferenceHelper.getConferenceProvider(meeting.providerType)?.joinLabel ??
    t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.JOIN', 'Join the meeting'),
}

const hosts = ['Webex', 'Zoom']

function findHost(type: string | null | undefined): string | undefined {
  return hosts.find((host) => host.toLowerCase() === type?.toLowerCase())
}
