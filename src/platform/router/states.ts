/**
 * Every state of the client, and the parameters that it adds to those of the states around it. Each area's `routes.ts`
 * adds its own:
 *
 *     declare module '~/platform/router/states' {
 *       interface States { 'browse.page': { id: string; comment?: string } }
 *     }
 *
 * What stands in an address is text to the screen that reads it. `object` is a state without parameters of its own.
 */
// oxlint-disable-next-line typescript/no-empty-interface -- areas add to it
export interface States {}
export type StateName = keyof States

/** A link as data: a state, with the parameters to open it with. */
export type StateReference = { [Name in StateName]: { state: Name } & ParametersMember<Name> }[StateName]
type ParametersMember<Name extends StateName> =
  object extends ParametersOf<Name> ? { params?: ParametersOf<Name> } : { params: ParametersOf<Name> }

/** What a state is opened with. Where links have texts, numbers will do, and null stands for what isn't given. */
export type ParametersOf<Name extends StateName> = Name extends StateName ? Given<DeclaredFor<Name>> : never

/** The arguments behind a state's name. They may be left out where a state needs none. */
export type ParameterArguments<Name extends StateName> =
  object extends ParametersOf<Name> ? [parameters?: ParametersOf<Name>] : [parameters: ParametersOf<Name>]

/** The parameters of any state. */
export type ParameterName = { [Name in StateName]: keyof States[Name] }[StateName]

/** Those of "browse", "browse.applinks" and "browse.applinks.inline", for the last of them. */
type DeclaredFor<Name extends string, Around extends string = ''> = Name extends `${infer First}.${infer Rest}`
  ? Declared<`${Around}${First}`> & DeclaredFor<Rest, `${Around}${First}.`>
  : Declared<`${Around}${Name}`>
type Declared<Name> = Name extends StateName ? States[Name] : object

type Given<Parameters> = {
  [Name in keyof Parameters]:
    | Parameters[Name]
    | (string extends Parameters[Name] ? number : never)
    | (undefined extends Parameters[Name] ? null : never)
}
