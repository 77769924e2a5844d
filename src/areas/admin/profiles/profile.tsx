import type { ComponentType } from 'react'
import { ProfileChannel } from './channels/profile-channel'
import { ProfileChannelGroup } from './channels/profile-channel-group'
import { ProfileDevice } from './devices/profile-device'
import { ProfileDeviceGroup } from './devices/profile-device-group'
import { ProfileNetwork } from './devices/profile-network'
import type { ProfileKind } from './parts/profile-kind'
import type { ProfileProps } from './parts/profile-props'
import { ProfileUser } from './people/profile-user'
import { ProfileUserGroup } from './people/profile-user-group'

/** What a thing is, for whoever may see it but not change it. Its host shows the name. */
export function Profile({ kind, ...properties }: ProfileProps & { kind: ProfileKind }) {
  const Content = contents[kind]
  return <Content key={`${kind} ${properties.id}`} {...properties} />
}

const contents: Readonly<Record<ProfileKind, ComponentType<ProfileProps>>> = {
  channel: ProfileChannel,
  channelgroup: ProfileChannelGroup,
  device: ProfileDevice,
  devicegroup: ProfileDeviceGroup,
  network: ProfileNetwork,
  user: ProfileUser,
  usergroup: ProfileUserGroup,
}
