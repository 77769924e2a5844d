import type { ComponentType } from 'react'
import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { StateName, StateReference, States } from './states'

/** What the error page can say. */
export type ErrorCode = ValueOf<typeof RAZEnums.ErrorType>

/** One row of an area's `routes.ts`. */
export interface Route {
  /** "samplelayouts.kit" lies inside "samplelayouts": its address and its place on the page. */
  name: string
  /** The piece of the address that this state adds, with its parameters: "/{id}?tab". Fixed text wins over a parameter. */
  url?: string
  /** Loaded when somebody goes there. Without one the state shows what its children draw. */
  component?: Screen
  /**
   * Asks for the data that the screen opens with, while its code is on the way: see `askAhead`. Takes the parameters in
   * the address.
   */
  ask?: (parameters: Record<string, unknown>) => void
  /**
   * Parameters that aren't in the address, may be left out of its path, or are quiet: those change without drawing the
   * screen anew. What nobody gives is null.
   */
  params?: Record<string, ParameterSettings>
  /** Makes everything behind the "?" quiet. */
  hasQuietQuery?: boolean
  /**
   * The state to go to instead: the first of its children, where an old address has moved, or what depends on who asks.
   * A function that answers nothing leads nowhere else.
   */
  redirectTo?: string | FindTarget
  /** Settled before anybody enters this state or one inside it. When it rejects, the screen before stays. */
  waitsFor?: () => Promise<unknown>
  /**
   * Whether the signed-in person may see this state and those inside it. Without it everybody may. Instead of false it can
   * answer what the error page says to them.
   */
  isAllowed?: () => boolean | ErrorCode
}

interface ParameterSettings {
  value?: unknown
  quiet?: boolean
}
/** Takes the parameters in the address. */
type FindTarget = (parameters: Record<string, unknown>) => Promise<StateName | StateReference | undefined>
type Screen = () => Promise<{ default: ComponentType }>

/** The rows of all areas, for start-up to register. */
export const definedRoutes: Route[] = []

/** Adds an area's table. It has to agree with what `States` says: names, and parameters in addresses and `params`. */
export const defineRoutes = <const Rows extends readonly NamedRoute[]>(
  rows: Rows & { [Index in keyof Rows]: Agreeing<Rows[Index]> },
): void => void definedRoutes.push(...rows)

type NamedRoute = {
  [Name in StateName]: Route & {
    name: Name
    params?: { [Parameter in keyof States[Name]]?: ParameterSettings }
    redirectTo?: StateName | FindTarget
  }
}[StateName]

type Agreeing<Row> = Row extends { name: infer Name extends StateName }
  ? Compare<keyof States[Name], ParametersIn<Row>>
  : unknown

/** An address with a fault doesn't fit, and the compiler names the parameter. */
type Compare<Declared, Used> = [Used] extends [Declared]
  ? [Declared] extends [Used]
    ? unknown
    : { url: { lacks: Exclude<Declared, Used> } }
  : { url: { hasUndeclared: Exclude<Used, Declared> } }

type ParametersIn<Row> =
  | (Row extends { url: infer Url extends string } ? InAddress<Url> : never)
  | (Row extends { params: infer Params } ? keyof Params : never)
type InAddress<Url> = Url extends `${infer Path}?${infer Query}` ? InPath<Path> | InQuery<Query> : InPath<Url>
type InPath<Path> = Path extends `${string}{${infer Name}}${infer Rest}` ? Name | InPath<Rest> : never
type InQuery<Query> = Query extends `${infer Name}&${infer Rest}` ? Name | InQuery<Rest> : Query
