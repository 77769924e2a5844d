/*
 * Turns what the visitor service sends into the records the console works with. Lists that may be
 * missing or null become empty ones, most records get a `_dtoType`, and a visitor's name,
 * registration and thumbnail are worked out on the way. Invitations and visits both pass their
 * people through `mapInviteVisitors`, which settles the status that screens show. The mappers
 * build new objects and leave what was sent unchanged, but they read a feature switch while they
 * run, so a record keeps the state the feature had when it was mapped.
 */
import { userMapper } from '~/data/users/user-mapper'
import { DTOType } from '~/platform/enums/dto-type'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { featureService } from '~/platform/features/feature-service'
import { ifFilled } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import { joinName, putFamilyFirst } from '~/platform/texts/names'
import { formatDate } from '~/platform/time/format'
import {
  summaryCounts,
  type InvitationVisitor,
  type ServerEventSummary,
  type ServerInvitation,
  type ServerInvitationVisitor,
  type ServerVisitorsEvent,
  type VisitHost,
  type VisitPlace,
  type VisitorsEvent,
  type VisitorsEventSummary,
  type VisitorsInvitation,
} from './visit'
import type { ServerVisitor, ServerVisitorsHost, Visitor, VisitorsHost } from './visitor'
import type {
  Gatekeeper,
  ServerGatekeeper,
  ServerVisitorConfig,
  VisitorChoice,
  VisitorConfig,
  VisitorNotification,
} from './visitor-settings'

const { CheckpointStatus, InviteStatus, RegistrationStatus, VisitorRegistrationStatus, VisitorStatus } = VisitorsEnums

/** Makes the console's records of what the visitor service sends. Where nothing may come, wrap it in `ifFilled`. */
export const visitorsMapper = {
  // `readRegistration` has to come after the names, because it replaces the
  // `visitorRegistrationStatus` that was sent. `lastVisit` is taken out beforehand, so a null
  // leaves both `lastVisit` and `lastVisitDate` off the record instead of passing the null on.
  mapVisitor: ({ customFields, lastVisit, ...sent }: ServerVisitor): Visitor => ({
    ...putFamilyFirst(sent),
    ...readRegistration(sent),
    _dtoType: DTOType.Visitors.Visitor,
    customFields: customFields ?? [],
    thumbnail: imagePreview(sent.photoContentId, RAZEnums.ImageProfile.Low, sent.createdAt),
    ...(lastVisit && {
      lastVisit,
      lastVisitDate: formatDate({ date: lastVisit.startDate, format: 'DD/MM/YY hh:mmA' }),
    }),
  }),

  // The name is joined from the cleaned texts, so a null first or last name can't end up in it as
  // a word.
  mapHost: ({ userId, email, profileUrl, ...sent }: ServerVisitorsHost): VisitorsHost => {
    const [firstName, lastName] = [sent.firstName ?? '', sent.lastName ?? '']
    const name = joinName({ firstName, lastName })
    return { _dtoType: DTOType.Visitors.Host, id: userId, email, profileUrl, firstName, lastName, name }
  },

  // Both fields end up with the same value, whichever of them was sent. If they differ, `type`
  // wins, and an empty `type` gives way to `invitationType`.
  mapInvite: ({ type, invitationType, ...sent }: ServerInvitation): VisitorsInvitation => ({
    ...sent,
    _dtoType: DTOType.Visitors.Invitation,
    checkpoints: sent.checkpoints ?? [],
    hosts: (sent.hosts ?? []).map(mapVisitHost),
    visitors: mapInviteVisitors(sent),
    type: type || invitationType,
    invitationType: type || invitationType,
  }),

  mapEvent: (sent: ServerVisitorsEvent): VisitorsEvent => ({
    ...sent,
    _dtoType: DTOType.Visitors.Event,
    hosts: (sent.hosts ?? []).map(mapVisitHost),
    visitors: mapInviteVisitors(sent),
    resources: (sent.resources ?? []).map(mapVisitPlace),
    permissions: sent.permissions ?? [],
  }),

  /** Counts may come as texts, or not at all. */
  mapEventSummary: (sent: ServerEventSummary): VisitorsEventSummary =>
    Object.fromEntries(
      summaryCounts.map((name) => [name, Math.trunc(Number(sent[name])) || 0]),
    ) as VisitorsEventSummary,

  // The permissions are copied into a new list, so changing them on the record leaves the sent one
  // alone.
  mapGatekeeper: ({ targets, permissions, ...sent }: ServerGatekeeper): Gatekeeper => ({
    ...sent,
    _dtoType: DTOType.Visitors.Gatekeeper,
    permissions: [...(permissions ?? [])],
    targets: (targets ?? []).map(({ id, type, user, userGroup }) => {
      // A target is a person or a group. The group is looked at when `mapUser` gives nothing, and
      // a target with neither gets no `sourceObject` at all.
      const sourceObject = userMapper.mapUser(user) ?? ifFilled(userMapper.mapUserGroup)(userGroup)
      return { id, type, ...(sourceObject && { sourceObject }) }
    }),
  }),

  // `allowDropIn` stands after the spread, so it is true whatever the service sends. The lists are
  // filled in so that callers can go through them without a check.
  mapConfiguration: ({ visitorFields, notification, ...sent }: ServerVisitorConfig): VisitorConfig => ({
    ...sent,
    visitorFields: visitorFields ?? [],
    visitorPurposes: sent.visitorPurposes ?? [],
    visitorTypes: sent.visitorTypes ?? [],
    allowDropIn: true,
    notification: mapNotification(notification),
  }),

  mapVisitorType: mapChoice,
  mapVisitorPurpose: mapChoice,
}

/**
 * A function and not a constant, so that the feature is looked up for each visitor and not once
 * when the module loads.
 */
const isRegisteredWithoutEmail = () =>
  featureService.isFeatureSupported(PlatformEnums.Features.GuestRegistrationWithoutEmail)

/**
 * Without the feature the status is null even if the service sent one, and `hasUnregisteredEmail`
 * is then false.
 */
function readRegistration({ visitorRegistrationStatus }: Pick<ServerVisitor, 'visitorRegistrationStatus'>) {
  const status = isRegisteredWithoutEmail() ? (visitorRegistrationStatus ?? null) : null
  return {
    visitorRegistrationStatus: status,
    hasUnregisteredEmail: status === VisitorRegistrationStatus.UnregisteredEmail,
  }
}

type Visit = Pick<ServerVisitorsEvent, 'visitors' | 'startAt' | 'invitationStatus' | 'disablePreRegistration'>

/**
 * `photoContentId` is taken out and does not reach the result, where the thumbnail made from it
 * stands instead.
 */
const mapInviteVisitors = ({
  visitors,
  startAt,
  invitationStatus,
  disablePreRegistration,
}: Visit): InvitationVisitor[] =>
  (visitors ?? []).map(({ photoContentId, ...sent }) => {
    // This has to happen before the status is found. With registration switched off, somebody
    // whose registration is Partial counts as Complete and stays NotConfirmed, where they would
    // otherwise be shown as PendingRegistration.
    const visitor = disablePreRegistration ? { ...sent, preregistrationStatus: RegistrationStatus.Complete } : sent
    // The status is set last and replaces the one that was sent. If the invitation is cancelled,
    // even somebody who has checked in is shown as InviteCanceled.
    return {
      ...putFamilyFirst(visitor),
      ...readRegistration(visitor),
      thumbnail: imagePreview(photoContentId, RAZEnums.ImageProfile.Low, startAt),
      visitorStatus:
        invitationStatus === InviteStatus.InviteCanceled ? VisitorStatus.InviteCanceled : findVisitorStatus(visitor),
    }
  })

/** What keeps somebody from being confirmed: first who they are, then what they have to read or answer. */
function findVisitorStatus(visitor: ServerInvitationVisitor): string | undefined {
  // Just NotConfirmed is looked into more closely. Any other status, also a missing one, is passed
  // on as it came.
  if (visitor.visitorStatus !== VisitorStatus.NotConfirmed) return visitor.visitorStatus
  if (visitor.preregistrationStatus !== RegistrationStatus.Complete) return VisitorStatus.PendingRegistration
  return areRequiredCheckpointsPending(visitor) ? VisitorStatus.PendingCheckpoints : VisitorStatus.NotConfirmed
}

/**
 * A checkpoint holds somebody up when it is still pending and its rule is Required or
 * RemoveAttendance. An Optional one, or one without a rule, does not.
 */
const areRequiredCheckpointsPending = ({ checkpoints }: ServerInvitationVisitor) =>
  (checkpoints ?? []).some(
    ({ status, reservationRule }) =>
      status === CheckpointStatus.Pending &&
      ['Required', 'RemoveAttendance'].includes(reservationRule?.attendeeCompliance ?? ''),
  )

const mapVisitHost = ({ userId, email, name, checkpoints }: VisitHost): VisitHost => ({
  userId,
  email,
  name,
  checkpoints,
})

/**
 * The fields are named one by one, so whatever else comes with a place is dropped. A new field has
 * to be added here before screens can see it.
 */
const mapVisitPlace = (place: VisitPlace): VisitPlace => ({
  id: place.id,
  name: place.name,
  type: place.type,
  subType: place.subType,
  floorId: place.floorId,
  floorName: place.floorName,
  locationId: place.locationId,
  locationName: place.locationName,
  locationType: place.locationType,
})

/**
 * The two switches are taken together, either both from what was sent or both from `usual`. The
 * email settings are filled in one at a time, so a sender name without a colour keeps the name and
 * gets null for the colour.
 */
function mapNotification(sent: ServerVisitorConfig['notification']): VisitorNotification {
  const usual = { isEmailNotificationEnabled: false, isPushNotificationEnabled: true }
  const email = sent?.emailConfiguration
  return {
    ...(sent
      ? {
          isEmailNotificationEnabled: sent.isEmailNotificationEnabled,
          isPushNotificationEnabled: sent.isPushNotificationEnabled,
        }
      : usual),
    emailConfiguration: {
      senderName: email?.senderName ?? null,
      logoContentId: email?.logoContentId ?? null,
      accentColor: email?.accentColor ?? null,
      additionalText: email?.additionalText ?? null,
      additionalTextPosition: email?.additionalTextPosition || 'None',
    },
  }
}

/**
 * Types and purposes share this shape. `isDisabled` becomes false when it is missing, and fields
 * that are not named here are left out.
 */
function mapChoice({ id, isDisabled, key, label, name, order }: VisitorChoice): VisitorChoice {
  return { id, isDisabled: isDisabled || false, key, label, name, order }
}
