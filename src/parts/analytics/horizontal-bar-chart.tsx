import type { AnalyticsBarItem, AnalyticsIcon } from '~/data/analytics/analytics-widget'
import { RankedBars } from '~/kit/charts/ranked-bars'
import { Avatar } from '~/kit/media/avatar'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { signOf } from '~/parts/reservations/place-picture'

interface Props {
  /** The title of its card. */
  name: string
  items: readonly AnalyticsBarItem[]
}

/** The records that something happened to most. Those that can be looked at more closely are links. */
export function AnlHorizontalBarChart({ name, items }: Props) {
  // What is gone has the sign of its kind.
  const resourceType = items.find(({ icon }) => icon)?.icon?.resourceType
  return (
    <RankedBars
      name={name}
      data={{
        labels: items.map(({ label }) => label),
        datasets: [{ label: name, data: items.map(({ value }) => value) }],
      }}
      rowOf={(place) => {
        // Labels and values keep the order of `items`, so the index of a row finds its item. An
        // item without an icon borrows the resource type of the first item that has one; if none
        // has, the row gets no picture.
        const { icon = resourceType && { resourceType }, label, locationName, onClick } = items[place] ?? {}
        return {
          picture: icon && <RankedPicture icon={icon} />,
          name: locationName && (
            <>
              {locationName} / <b>{label}</b>
            </>
          ),
          onClick,
        }
      }}
    />
  )
}

function RankedPicture({ icon }: { icon: AnalyticsIcon }) {
  const { resourceType, name, thumbnail, color, iconClass } = icon
  // The name already stands beside the avatar, which is therefore marked as decorative.
  if (resourceType === 'user' || resourceType === 'visitor') {
    return <Avatar url={thumbnail} text={name} size={40} isDecorative />
  }
  return <Thumbnail imageSrc={thumbnail} kind={kindOf(icon)} iconPath={iconClass} iconColor={color} size={40} />
}

/**
 * Reservation resources get their sign from type and subtype; others are looked up by resource
 * type, with "image" for kinds that the table lacks.
 */
function kindOf({ resourceType, type, subType }: AnalyticsIcon): StandIn {
  if (resourceType === 'reservation-resource') return signOf({ type, subType })
  return standIns[resourceType] ?? 'image'
}

const standIns: { [Resource in AnalyticsIcon['resourceType']]?: StandIn } = {
  channel: 'channel',
  'card-template': 'document',
  'card-template-type': 'document',
  'publishing-target': 'community',
  applink: 'app',
}
