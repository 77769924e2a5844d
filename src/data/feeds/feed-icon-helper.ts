/** A sign that a channel can have. */
interface ChannelIcon {
  /** The name of its file, without commas. */
  id: string
  /** The address of its file. */
  thumbnail: string
}

/** What the signs of channels show. Each is there in one tone, and in two. */
const signs = [
  'announcement, communications',
  'award, winner',
  'business, briefcase',
  'certificate, award',
  'charity',
  'chat, message',
  'coffee, tea',
  'community, users',
  'design, tools',
  'goal, target',
  'governance',
  'graph, chart, sales',
  'happy, emoji, smile',
  'interface, advanced channel',
  'interface, group, channel group',
  'kiosk, touch',
  'live, video, live channel',
  'map, wayfinding, location',
  'media, image',
  'network, people',
  'news, story',
  'office, desk, workplace',
  'playlist, video, play',
  'rss, feed',
  'sales, money',
  'school, graduation',
  'security, lock, safety',
  'sent, message, communication, paper plane',
  'shield, safety, security',
  'shop, store, business',
  'time, clock',
  'to-do, checklist, playlist',
  'wellness',
  'world, globe, network',
]

const toIcon = (address: string): ChannelIcon => ({ id: idOf(address), thumbnail: address })

const idOf = (address: string): string => (address.split('/').at(-1) ?? '').replaceAll(', ', '_')

const withHyphens = (name: string): string => name.replaceAll('_', '-')

const singleTone = signs.map((sign) => toIcon(`images/space-icons/${sign}.svg`))
const dualTone = singleTone.map(({ id }) => toIcon(`images/channel-icons/${withHyphens(id)}`))

export const feedIconHelper = {
  /** Copies, to change freely. */
  getChannelSingleToneIcons: (): ChannelIcon[] => singleTone.map((icon) => ({ ...icon })),
  getChannelDualToneIcons: (): ChannelIcon[] => dualTone.map((icon) => ({ ...icon })),

  /** The same sign in two tones. An icon that has no such twin stays as it is. */
  mapChannelSingleToDualToneIcon: (address: string): string =>
    dualTone.find(({ id }) => id === withHyphens(idOf(address)))?.thumbnail ?? address,
  /** The same sign in one tone, which can be painted in any colour. Undefined for other pictures. */
  findSingleToneIcon(address: string): string | undefined {
    if (!/images\/(channel|space)-icons\//.test(address)) return undefined
    const sign = withHyphens(idOf(address.replaceAll('%20', ' ')))
    return singleTone.find(({ id }) => withHyphens(id) === sign)?.thumbnail
  },
}
