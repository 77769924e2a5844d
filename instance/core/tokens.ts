import { randomUUID } from 'node:crypto'
import { sign, verify } from 'hono/jwt'

// Everything here is made up, so everybody may know this key. A fixed one keeps people signed in when the instance
// starts again.
const key = 'the broth takes two days'

/** To the millisecond, since clients tell two tokens apart by when they expire. */
const inSeconds = (seconds: number) => Date.now() / 1000 + seconds

/** Proves for a day that somebody has signed in. Each sign-in is a login of its own, which ends by itself. */
export const signSessionToken = (personId: string, loginId: string = randomUUID()): Promise<string> =>
  sign({ sub: personId, sid: loginId, exp: inSeconds(86_400) }, key)

/** Says for ten minutes who somebody is and what they may do. */
export const signAccessToken = (personId: string, claims: object): Promise<string> =>
  sign({ ...claims, sub: personId, exp: inSeconds(600) }, key)

/** Tokens of a login, or for something that speaks for its person. They last an hour and can be renewed for a day. */
export async function signTokenSet({ personId, loginId }: Holder, claims: object = {}) {
  const expiresIn = 3600
  const shared = { ...claims, sub: personId, sid: loginId }
  const [accessToken, idToken, refreshToken] = await Promise.all([
    sign({ ...shared, exp: inSeconds(expiresIn) }, key),
    sign({ ...shared, exp: inSeconds(expiresIn) }, key),
    sign({ ...shared, renews: true, exp: inSeconds(86_400) }, key),
  ])
  return { accessToken, idToken, refreshToken, expiresIn }
}

/** Whom a token was given to, and in which login. */
export interface Holder {
  personId: string
  loginId?: string
}

/** Nothing when the token is forged or has expired. */
export async function readToken(token: string | undefined): Promise<(Holder & { claims: object }) | undefined> {
  if (!token) return undefined
  try {
    const { sub, sid, exp: _, ...claims } = await verify(token, key, 'HS256')
    return typeof sub === 'string'
      ? { personId: sub, ...(typeof sid === 'string' && { loginId: sid }), claims }
      : undefined
  } catch {
    return undefined
  }
}

export const holderOf = async (token: string | undefined): Promise<string | undefined> =>
  (await readToken(token))?.personId
