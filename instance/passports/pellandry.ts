/*
 * Defines the passports that one organisation begins with. The helper passport fills in a shared
 * account, an owner and an age, and each entry overrides what sets it apart, such as a withdrawn
 * account, a grant or an old version. Passports for chats and calendars come from their own
 * subjects and get only owner and grants here. Those that are exported can be referred to
 * elsewhere by the same object.
 */
import { calendarPassports } from '../calendar-providers/pellandry'
import { houseChat, oldChat, slack } from '../chats/pellandry'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { hannah, isla, maya, zainab } from '../people/pellandry'
import type { Person } from '../core/person'
import { houseTeam } from '../user-groups/pellandry'
import type { Grant, Passport } from './passport'

/**
 * Reading is the default; "rw" lets the person manage it too.
 */
const grantTo = ({ id, displayName }: Person, permission = 'r'): Grant => ({
  targetId: id,
  targetType: 'user',
  name: displayName,
  permission,
})
/**
 * Reaches people through their groupIds, which permissionOnPassport compares with the target.
 */
const forHouseTeam: Grant = { targetId: houseTeam, targetType: 'user-group', name: 'House team', permission: 'r' }

/**
 * The id is made from the name, so names must differ unless details bring an id. Details come last
 * and may replace anything.
 */
const passport = (name: string, days: number, details: Partial<Passport> = {}): Passport => ({
  id: idOf(`passport ${name}`),
  name,
  accountName: 'house@pellandry.example',
  ownerId: maya.id,
  grants: [],
  ...madeDaysAgo(days),
  ...details,
})

/** Three connectors read with it. Zainab may use it, and change nothing about it. */
export const sharePoint = passport('SharePoint', 60, {
  applicationName: 'microsoft-sharepoint',
  metadata: { applicationPermissions: 'read', scope: 'sites.readonly' },
  grants: [grantTo(zainab), forHouseTeam],
})

/** Somebody has closed this account. */
export const roadworksAccount = passport('Roadworks', 400, {
  applicationName: 'microsoft-sharepoint',
  accountName: 'roadworks@pellandry.example',
  status: 'Invalid',
  isWithdrawn: true,
})

/** The application has forgotten the account. */
const oldIntranet = passport('Old intranet', 700, {
  applicationName: 'tovrin',
  accountName: 'old-town@pellandry.example',
  status: 'Invalid',
  isWithdrawn: true,
})

/**
 * The person with this grant can manage it without owning it.
 */
export const intranet = passport('Intranet', 240, { applicationName: 'tovrin', grants: [grantTo(hannah, 'rw')] })

/**
 * Names in small letters must match those in applications.ts: 'Webex' gives 'webex'. They have ids
 * of their own form instead of the one made from "passport Webex".
 */
const accounts = ['Webex', 'Zoom'].map((name) =>
  passport(name, 90, {
    id: idOf(`account at ${name}`),
    applicationName: name.toLowerCase(),
    grants: [grantTo(hannah), grantTo(isla)],
  }),
)

/**
 * The first two name no application, which applicationOf takes as 'house-chat'. The usage of the
 * number board carries 'AllowDeletePassport', so it doesn't stop a deletion. In the last two
 * entries owner and grants come after the spread and replace any that the imported passports have.
 */
export const passports: Passport[] = [
  passport('House chat', 300, { isForNotifications: true, grants: [forHouseTeam] }),
  passport('Workshop chat', 100),
  sharePoint,
  roadworksAccount,
  intranet,
  oldIntranet,
  // Connectors can't read one that is so old.
  passport('Town hall', 900, { applicationName: 'tovrin', intranetVersion: '8.0' }),
  passport('Harbour calendar', 210, { applicationName: 'house-calendar', grants: [grantTo(hannah), grantTo(isla)] }),
  passport('Mill calendar', 500, {
    applicationName: 'house-calendar',
    status: 'Invalid',
    isWithdrawn: true,
    grants: [grantTo(hannah, 'rw')],
  }),
  ...accounts,
  passport('Number board', 20, {
    applicationName: 'number-board',
    usages: [
      {
        sourceId: idOf('content Lunch menu'),
        sourceName: 'Lunch menu',
        sourceType: 'Card',
        optionTypes: ['AllowDeletePassport'],
      },
    ],
  }),
  // Her own, which nobody but owners sees.
  passport('Quay talk', 8, {
    applicationName: 'quay-talk',
    accountName: 'zainab@pellandry.example',
    ownerId: zainab.id,
    chats: [{ id: 'quay', name: 'On the quay' }],
  }),
  ...[slack, houseChat, oldChat].map((app) => ({ ...app, ownerId: maya.id, grants: [grantTo(zainab)] })),
  ...calendarPassports.map((one) => ({ ...one, ownerId: maya.id, grants: [grantTo(hannah), grantTo(isla)] })),
]

/**
 * The key must be the table's name in Records.
 */
export const records: Organisation = { passports }
