/*
 * Registers a phone with the login it was set up in, and gives it tokens for that login. Removing
 * the phone ends the login.
 */
import type { UserDevice } from './user-device'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { newRecord } from '../core/table'
import { signTokenSet } from '../core/tokens'

/** The phones on which people use the app. */
export const service = defineService({
  operations: {
    'POST /userdevices': ({ data, login, body }) => {
      const { deviceType, deviceModel, deviceSerialNumber } = body<Partial<UserDevice>>()
      const { personId, id: loginId } = login
      // Names the fields taken from the body, so a client can't set the owner or the login.
      const described = { deviceType, deviceModel, deviceSerialNumber }
      const { id } = data.userDevices.add({ ...newRecord(), ...described, personId, loginId })
      return { id, ...signTokenSet({ personId, loginId }) }
    },
    'DELETE /userdevices/:id': ({ data, me, params }) => {
      const device = data.userDevices.find(params.id)
      // An unknown id gives undefined here, and so the same 403 as somebody else's phone.
      if (device?.personId !== me.id) throw new Refusal(403)
      data.userDevices.remove(device.id)
      data.logins.change(device.loginId, { hasEnded: true })
    },
  },
})
