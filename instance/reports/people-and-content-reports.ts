/*
 * Defines the reports on people, library contents and channels, each as a form schema, a list of
 * columns and a read function. Reading starts from all records, drops what the author may not see,
 * then applies the criteria, and turns what is left into lines. The keys of a line must be spelled
 * exactly like the columns, because the workbook looks values up by these names.
 */
import { isOfSameAccount } from '../core/accounts'
import { permissionOn } from '../channels/rights'
import { asInLibrary } from '../library/access'
import { attachedFiles } from '../library/content'
import { administers } from '../locations/location-tree'
import { locationEntry, periodEntry, type ReportType } from './report-type'

export const peopleReport: ReportType = {
  key: 'users',
  serviceName: 'Users',
  criteriaSchema: [
    locationEntry,
    { name: 'onlyActive', displayName: 'Only those who have signed in', type: 'Toggle' },
    { name: 'hereSince', displayName: 'Here since', type: 'Date' },
  ],
  columns: ['Name', 'E-mail', 'Department', 'Job title', 'Location', 'Status', 'Last here'],
  // Somebody who has never signed in counts as '', which sorts before any date, so a "Here since"
  // date leaves them out. Dates are compared as text: "2026-03-09T08:00" comes after "2026-03-01".
  read: ({ criteria, isAt, write }, { me, data }) =>
    data.people
      .all()
      .filter((one) => isOfSameAccount(one, me) && administers(me, one.homeNetworkId, data) && isAt(one.homeNetworkId))
      .filter(({ lastLogin }) => !criteria.onlyActive || lastLogin)
      .filter(({ lastLogin = '' }) => !criteria.hereSince || lastLogin >= String(criteria.hereSince))
      .map((one) => ({
        Name: one.displayName,
        'E-mail': one.email,
        Department: one.department,
        'Job title': one.jobTitle,
        Location: data.locations.find(one.homeNetworkId)?.name,
        Status: one.status,
        'Last here': write(one.lastLogin),
      })),
}

/**
 * The shared period entry is copied to give it another label; its name stays "period".
 */
export const contentReport: ReportType = {
  key: 'contents',
  serviceName: 'Library',
  criteriaSchema: [
    { ...periodEntry, displayName: 'Added' },
    {
      name: 'type',
      displayName: 'Kind',
      placeholder: 'All',
      type: 'Dropdown',
      options: {
        items: [
          { value: 'Image', label: 'Pictures' },
          { value: 'Video', label: 'Films' },
          { value: 'Card', label: 'Cards' },
        ],
      },
    },
  ],
  columns: ['Content', 'Kind', 'Library', 'Added', 'Added by'],
  // The period includes its beginning but not its end, so something added exactly at midnight
  // between two weeks is counted once, in the later one. Attached files are left out whatever the
  // author may see.
  read: ({ criteria, period, write }, author) =>
    author.data.contents
      .all()
      .filter((one) => one.libraryId !== attachedFiles && asInLibrary.maySee(one, author))
      .filter(({ createdAt }) => period.from <= Date.parse(createdAt) && Date.parse(createdAt) < period.to)
      .filter(({ type }) => !criteria.type || criteria.type === type)
      .map((one) => ({
        Content: one.name,
        Kind: one.type,
        Library: author.data.libraries.find(one.libraryId)?.name,
        Added: write(one.createdAt),
        'Added by': author.data.people.find(one.createdById)?.displayName,
      })),
}

export const channelReport: ReportType = {
  key: 'channels',
  serviceName: 'Channels',
  criteriaSchema: [locationEntry],
  columns: ['Channel', 'Kind', 'Location', 'Made', 'Changed'],
  // Three conditions must hold: the same account, some permission on the channel, and the chosen
  // location.
  read: ({ isAt, write }, { me, data }) =>
    data.channels
      .all()
      .filter((one) => isOfSameAccount(one, me) && permissionOn(one, me, data) && isAt(one.networkId))
      .map((one) => ({
        Channel: one.name,
        Kind: one.type,
        Location: data.locations.find(one.networkId)?.name,
        Made: write(one.createdAt),
        Changed: write(one.updatedAt),
      })),
}
