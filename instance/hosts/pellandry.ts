import { toldInChat, toldLongAgo } from '../chats/pellandry'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { runners } from '../feeds/pellandry'
import { harbourHouse, millYard } from '../locations/pellandry'
import { notifications } from '../notifications/pellandry'
import { hannah, jonas, maya } from '../people/pellandry'
import { startedByLink } from '../broadcasts/pellandry'
import { glazeRoom, willow } from '../places/pellandry-rooms'
import { whatToWear } from '../places/pellandry-rules'
import { postNamed } from '../posts/post'
import { atTheKiln, visionPolicy } from '../sensors/pellandry'
import { demoLink } from './demo-link'

const toCommand = (parameters: Record<string, string>) =>
  `/browse/reservationcrosslaunch?${new URLSearchParams(parameters).toString()}`

/** What a company's own page opens, for a camera that people have just bought. */
const handOver = (parameters: Record<string, string> = {}) =>
  `/reservations/settings/iot-devices?${new URLSearchParams({
    providerdeviceid: 'counting-camera-1',
    registrationcode: 'one-time-code',
    policyid: visionPolicy,
    locationid: millYard,
    providertype: 'vision',
    ...parameters,
  })}`

const glaze = idOf(`code at ${glazeRoom}`)

const toFeed = (feedid: string) => `/browse/crosslaunch?${new URLSearchParams({ command: 'openfeed', feedid })}`
const toPost = (postid: string) => `/browse/crosslaunch?${new URLSearchParams({ command: 'openpost', postid })}`
const toNotice = (title: string) => {
  const broadcastid = idOf(`broadcast ${title}`)
  return `/browse/broadcast/crosslaunch?${new URLSearchParams({ command: 'openbroadcast', broadcastid })}`
}

const [review, firing, launchTalk] = ['Kitchen range review', 'First firing', 'Talk about the launch'].map((title) =>
  idOf(`meeting ${title}`),
) as [string, string, string]

export const records: Organisation = {
  demoLinks: [
    demoLink('Open a community', toFeed(runners)),
    demoLink('Open a post', toPost(postNamed('Lunch menu'))),
    demoLink('Open a post that is gone', toPost('gone')),
    demoLink('Open a notice', toNotice('Noodles until two')),
    demoLink('Open a notice that is over', toNotice('Windows shut, please')),
    demoLink('See what a chat was told', `/browse/collab/post/${toldInChat.id}`),
    demoLink('See what a chat was told long ago', `/browse/collab/post/${toldLongAgo.id}`),
    demoLink('Read a notification', `/browse/notifications/${notifications[0]?.id}`),
    demoLink('Begin in a chat', '/browse/notificationswelcome/microsoftteamsemployeeapp'),
    demoLink('Open a meeting', toCommand({ command: 'manageevent', eventid: review })),
    demoLink(
      'Open the next meeting of a series',
      toCommand({ command: 'manageevent', eventid: idOf('reservation Drawings of the week'), eventtype: 'parent' }),
    ),
    demoLink(
      'Accept an invitation',
      toCommand({ command: 'attendance', eventid: review, status: 'accept' }),
      maya.displayName,
    ),
    demoLink(
      'Check in at the desk',
      toCommand({ command: 'checkin', eventid: idOf(`desk on day now for ${jonas.id}`) }),
      jonas.displayName,
    ),
    demoLink('Look at a request', toCommand({ command: 'approvalrequest', eventid: launchTalk }), maya.displayName),
    demoLink('Approve it', toCommand({ command: 'approve', eventid: launchTalk }), maya.displayName),
    demoLink('Decline it', toCommand({ command: 'decline', eventid: launchTalk }), maya.displayName),
    demoLink('Do what the kiln room asks', toCommand({ command: 'checkpoints', eventid: firing }), maya.displayName),
    demoLink(
      'See what somebody has answered',
      toCommand({
        command: 'viewcheckpoint',
        eventid: firing,
        checkpointid: idOf(`checkpoint of ${maya.id} ${whatToWear.id}`),
      }),
      // She looks after the building with the kiln.
      hannah.displayName,
    ),
    demoLink('Open a visit', toCommand({ command: 'visitorinvite', accesscode: 'come-and-visit' })),
    demoLink('Scan the code at Willow', toCommand({ resourceid: willow, resourcelinkid: idOf(`code at ${willow}`) })),
    demoLink('Open Harbour House', toCommand({ resourceid: harbourHouse })),
    demoLink(
      'Book the glaze room as a guest, with the passcode GLAZE7',
      `/guests/reservations?resourceLinkId=${glaze}`,
    ),
    ...startedByLink.map(({ id, content, apiTriggerConfiguration: wanted }) =>
      demoLink(
        `Start “${content.title}”${wanted?.passcode ? `, with the passcode ${wanted.passcode}` : ''}`,
        `/guests/broadcast/activation?id=${id}`,
        wanted?.isTokenRequired ? 'people who are signed in' : undefined,
      ),
    ),
    demoLink(
      'Scan the code at the kiln’s sensor',
      `/browse/iotuserregistration?${new URLSearchParams({ accessLinkId: atTheKiln }).toString()}`,
    ),
    demoLink('Register a camera', handOver({ devicetype: 'camera' }), hannah.displayName),
    demoLink('Register a camera with a piece of the link missing', handOver(), hannah.displayName),
    demoLink(
      'Register a camera for another location',
      handOver({ devicetype: 'camera', locationid: harbourHouse }),
      hannah.displayName,
    ),
  ],
}
