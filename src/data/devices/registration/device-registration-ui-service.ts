import { channelService } from '~/data/channels/channel-service'
import { networkService } from '~/data/locations/network-service'
import { isGuid } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { deviceRegistrationService } from './device-registration-service'
import type { RegistrationRow, RowSource } from './registration'

/** What lists of new devices mean. Nothing here ever rejects: what can't be used has a stand-in, and says why. */
export const deviceRegistrationUIService = {
  /** Whether a device of this serial number, or the like, waits to be registered. */
  validateSerialNumber: ({ serialNumber }: Pick<RegistrationRow, 'serialNumber'>) =>
    deviceRegistrationService
      .validateRegistrationCode(serialNumber)
      .catch(() => false)
      .then((answer) => (answer === true ? { valid: true, error: null } : { valid: false, error: isOffline() })),

  /**
   * Looks up what the rows of one file name, each location, channel and group once. Another file needs new look-ups:
   * meanwhile people may work elsewhere.
   */
  createLookups() {
    // Read once, when the look-ups are made: if people switch to another location meanwhile, the
    // default for this file's rows stays the same.
    const { currentNetworkId = '', currentNetworkName = '' } = sessionService.getUserSession()
    const standIn: RowSource = { id: String(currentNetworkId), name: currentNetworkName, _isDefault: true }
    const [findLocation, findChannel, findGroup] = [
      lookUpOnce(networkService.getNetwork),
      lookUpOnce(channelService.getChannel),
      lookUpOnce(networkService.getDeviceGroup),
    ]

    async function readLocation(id = ''): Promise<RowSource> {
      const instead = (error: string) => ({ ...standIn, error })
      if (!id)
        return instead(
          t('DEVICES.IMPORT.LOCATION_MISSING', 'The file names no location. Using the default location instead.'),
        )
      if (!isGuid(id))
        return instead(
          t('DEVICES.IMPORT.LOCATION_INVALID', "Invalid GUID '{{id}}'. Using the default location instead.", { id }),
        )
      // Asked before the look-up, so a location that people don't administer costs no request and
      // gets a reason of its own.
      if (!permissionHelper.isNetworkAdmin(id)) {
        return instead(
          t(
            'DEVICES.IMPORT.LOCATION_FORBIDDEN',
            "You do not have permission to location '{{id}}'. Using the default location instead.",
            { id },
          ),
        )
      }
      // A failed request reads like an unknown id here, since `lookUpOnce` answers undefined for
      // both.
      return (
        (await findLocation(id)) ??
        instead(
          t(
            'DEVICES.IMPORT.LOCATION_UNKNOWN',
            "Unable to resolve '{{id}}' to a location. Using the default location instead.",
            { id },
          ),
        )
      )
    }

    async function readChannel(text = ''): Promise<RowSource> {
      const name = text.trim()
      if (!name) return none
      // These words are taken in place of a GUID, whatever their capitals. The id keeps the text
      // as it was typed: ' AutoPlay ' gives the id ' AutoPlay ' and the name 'AutoPlay'.
      if (['autoplay', 'channelbrowsing'].includes(name.toLowerCase())) return { id: text, name }
      if (!isGuid(text)) return { ...none, error: invalidId(text) }
      const unknown = () =>
        t('DEVICES.IMPORT.CHANNEL_UNKNOWN', "Unable to resolve '{{id}}' to a channel.", { id: text })
      return (await findChannel(text)) ?? { ...none, error: unknown() }
    }

    async function readGroup(id = ''): Promise<RowSource> {
      if (!id) return none
      if (!isGuid(id)) return { ...none, error: invalidId(id) }
      const unknown = () => t('DEVICES.IMPORT.GROUP_UNKNOWN', "Unable to resolve '{{id}}' to a display group.", { id })
      return (await findGroup(id)) ?? { ...none, error: unknown() }
    }

    return {
      async resolveLocation(row: RegistrationRow): Promise<void> {
        // A source that the row has already stays as it is, and nothing is looked up for it.
        row.locationSource ??= await readLocation(row.location)
      },
      async resolveChannel(row: RegistrationRow): Promise<void> {
        row.channelSource ??= await readChannel(row.channel)
      },
      async resolveDeviceGroup(row: RegistrationRow): Promise<void> {
        row.groupSource ??= await readGroup(row.devicegroup)
      },
    }
  },
}

/**
 * Rows that name no channel or group share this one object; errors go into a copy of it.
 */
const none: RowSource = { id: 'None', name: 'None' }

const invalidId = (id: string) => t('DEVICES.IMPORT.INVALID_ID', "Invalid GUID '{{id}}'.", { id })
const isOffline = () => t('DEVICES.REGISTRATION.OFFLINE', 'Display is offline')

/** Many rows name the same. What wasn't found is asked for again. */
function lookUpOnce(find: (id: string) => PromiseLike<{ id: string; name: string } | null>) {
  // Holds promises instead of records, so that rows which are resolved at the same time share one
  // request.
  const found = new Map<string, Promise<RowSource | undefined>>()
  return async (id: string): Promise<RowSource | undefined> => {
    const looking =
      found.get(id) ??
      Promise.resolve(find(id))
        .then(
          (record) => record && { id: record.id, name: record.name },
          () => null,
        )
        .then((record) => record ?? undefined)
    found.set(id, looking)
    const record = await looking
    // Failed requests are forgotten too, so a short break of the line doesn't spoil an id for the
    // rest of the file.
    if (!record) found.delete(id)
    // Each row gets its own copy: a change to one row's source mustn't reach other rows or what is
    // remembered here.
    return record && { ...record }
  }
}
