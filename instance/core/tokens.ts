import { createHmac, randomUUID } from 'node:crypto'

// Everything here is made up, so everybody may know this key. A fixed one keeps people signed in when the instance
// starts again.
const key = 'the broth takes two days'

/** Clients read the claims, so a token is written as they all are. */
function sign(claims: object): string {
  const content = [{ alg: 'HS256', typ: 'JWT' }, claims].map(encode).join('.')
  return `${content}.${sealOf(content)}`
}

const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url')
const sealOf = (content: string) => createHmac('sha256', key).update(content).digest('base64url')

/** To the millisecond, since clients tell two tokens apart by when they expire. */
const inSeconds = (seconds: number) => Date.now() / 1000 + seconds

/** Proves for a day that somebody has signed in. Each sign-in is a login of its own, which ends by itself. */
export const signSessionToken = (personId: string, loginId: string = randomUUID()): string =>
  sign({ sub: personId, sid: loginId, exp: inSeconds(86_400) })

/** Says who somebody is and what they may do: for ten minutes, unless given. */
export const signAccessToken = (personId: string, claims: object, seconds = 600): string =>
  sign({ ...claims, sub: personId, exp: inSeconds(seconds) })

/** Tokens of a login, or for something that speaks for its person. They last an hour and can be renewed for a day. */
export function signTokenSet({ personId, loginId }: Holder, claims: object = {}) {
  const expiresIn = 3600
  const shared = { ...claims, sub: personId, sid: loginId }
  const token = sign({ ...shared, exp: inSeconds(expiresIn) })
  const refreshToken = sign({ ...shared, renews: true, exp: inSeconds(86_400) })
  return { accessToken: token, idToken: token, refreshToken, expiresIn }
}

/** Whom a token was given to, and in which login. */
export interface Holder {
  personId: string
  loginId?: string
}

/** Nothing when the token is forged or has expired. */
export function readToken(token = ''): (Holder & { claims: object }) | undefined {
  const [head, written = '', seal] = token.split('.')
  if (seal !== sealOf(`${head}.${written}`)) return undefined
  const { sub: personId, sid: loginId, exp, ...claims } = JSON.parse(Buffer.from(written, 'base64url').toString())
  return exp > inSeconds(0) ? { personId, ...(loginId && { loginId }), claims } : undefined
}

export const holderOf = (token: string | undefined): string | undefined => readToken(token)?.personId
