/*
 * Shows thumbnails with a picture, with a sign for their kind, with a coloured icon, with a
 * picture that fails, and as screens that are on or off. Nothing here has state; the samples
 * differ by the props they pass.
 */
import { Coffee, Wrench } from 'lucide-react'
import { ScreenThumbnail, type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { wrappingRow } from '~/kit/styles/arranging.css'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Pictures of things', Example: Thumbnails }

/**
 * The type rejects a name that isn't a StandIn, but doesn't notice one that is absent, so a new
 * kind has to be added here by hand. The names are used as React keys and must not repeat.
 */
const kinds: StandIn[] = [
  'building',
  'floor',
  'room',
  'desk',
  'parking',
  'locker',
  'channel',
  'community',
  'topic',
  'page',
  'story',
  'event',
  'poll',
  'playlist',
  'display',
  'folder',
  'document',
  'video',
  'audio',
  'visitor',
]

/**
 * The failing picture is a data URL whose content is no image, so it fails without a request to a
 * server.
 */
function Thumbnails() {
  return (
    <StateGrid>
      <State name="With a picture: 96, 64, 48 and 32 pixels">
        <div className={wrappingRow}>
          {[96, 64, 48, 32].map((size) => (
            <Thumbnail key={size} imageSrc={pictureOf('Mill Yard')} kind="building" size={size} />
          ))}
        </div>
      </State>
      <State name="Without one, each kind has its sign" wide>
        <div className={wrappingRow}>
          {kinds.map((kind) => (
            <Thumbnail key={kind} kind={kind} size={48} />
          ))}
        </div>
      </State>
      <State name="An icon in any colour">
        <div className={wrappingRow}>
          <Thumbnail iconPath={Coffee} iconColor="#e0982a" size={48} />
          <Thumbnail iconPath={Wrench} iconColor="#cf5a3c" size={48} />
        </div>
      </State>
      <State name="The picture doesn’t load">
        <Thumbnail imageSrc="data:image/png;base64,gone" kind="room" size={48} />
      </State>
      <State name="Displays: on, off, and without a picture">
        <div className={wrappingRow}>
          <ScreenThumbnail imageSrc={pictureOf('Terrace')} />
          <ScreenThumbnail imageSrc={pictureOf('Mill Yard')} isOff />
          <ScreenThumbnail />
        </div>
      </State>
    </StateGrid>
  )
}
