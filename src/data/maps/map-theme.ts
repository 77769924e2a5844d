/** Colours and other settings of all plans of the account, or of one layer. */
export interface Theme extends ServerTheme {
  _dtoType: 'mapTheme'
}

export interface ServerTheme {
  id: string
  name?: string
  description?: string
  properties?: ThemeProperty[] | null
}

export interface ThemeProperty {
  /** Names joined by dots, such as "room.default.color". See `MapEnums.ThemeProperty`. */
  key: string
  /** Saved as null, it makes room for what the level above says. */
  value?: ThemeValue
  /** "Content" when the value is one's id. */
  type?: string
  isInherited?: boolean
  isOverridden?: boolean
}

export type ThemeValue = string | number | boolean | null

/** What a theme says, by the names of its keys: theme.status.available.color */
export interface MapTheme extends ThemeBranch {
  status: Record<'available' | 'checkin' | 'unavailable' | 'pendingApproval' | 'inactive', ColorBranch>
  room: { default: ColorBranch } & ThemeBranch
  space: { default: ColorBranch } & ThemeBranch
  poi: { default: ColorBranch } & ThemeBranch
}

export interface ThemeBranch {
  [name: string]: ThemeBranch | ThemeValue | undefined
}

type ColorBranch = { color: string | null } & ThemeBranch
