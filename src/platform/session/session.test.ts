import { expect, test } from 'vitest'
import { authorizationService } from './authorization-service'
import { clearLoginDetails, getLoginDetails, isLoggedIn, storeLoginDetails } from './login-details'

test('a login is kept whatever alphabet its address is in, and can be forgotten', () => {
  const details = { session_token: 'abc', session_useremail: 'Åse.Ødegård+日本@pellandry.example' }
  storeLoginDetails(details)
  expect(getLoginDetails()).toEqual(details)
  expect(isLoggedIn()).toBe(true)
  clearLoginDetails()
  expect(getLoginDetails()).toEqual({})
})

const access = {
  UserGuid: 'u1',
  HomeNetworkGuid: 'n1',
  Roles: [],
  Permissions: [],
  Features: { EmployeeApp: { IsOn: ['A'] } },
}
const tokenFor = (user: object) =>
  ['', btoa(unescape(encodeURIComponent(JSON.stringify({ exp: 1, user })))), ''].join('.')

test('the token says who somebody is', () => {
  const user = authorizationService.getCurrentUserByJwt(
    tokenFor({ DisplayName: 'Zoë', AccountNumber: 12, CurrentAccess: access, CurrentSession: { AccountName: '' } }),
  )
  expect(user).toMatchObject({
    id: 'u1',
    name: 'Zoë',
    accountName: 'Orvanti',
    accountNumber: 'KTN12',
    homeNetworkId: 'n1',
    homeNetworkName: null,
    features: { employeeApp: { isOn: ['A'] } },
  })
  expect(authorizationService.getCurrentUserByJwt('no token at all')).toBeUndefined()
})
