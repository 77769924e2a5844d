/** An area of the console, an older page of the server or a link: what the menu shows and addresses lead to. */
export interface Extension {
  id: string
  name: string
  /**
   * `ext-new`: an area of this client, opened by its state. `ext-legacy`: a page of the server, shown in a frame.
   * `link` and `instance`: an address. `module`: never opened.
   */
  type: 'ext-new' | 'ext-legacy' | 'link' | 'instance' | 'module'
  /** The state that opens it. States whose names begin with it belong to it. */
  state?: string
  /** Where it lies: a page of this client, of the server, or elsewhere. */
  extensionURL?: string
  /** "_blank" opens a link in a new window. */
  target?: string
  /** The menu's group it stands in, such as "Admin". */
  path?: string | null
  /** The entry it stands under. */
  parentId?: string
  /** The heading above it. */
  category?: string
  /** The lowest of those that show is where people start. */
  position?: number
  /** False keeps it out of the menu. Its pages stay where they are. */
  show?: boolean
  /** Servers send it. Nobody here reads it, nor `searchFilter` and `quickLaunch`: icons are in `labels.ts`. */
  icon?: string | null
  /** What the page shows around it, unless false. */
  sidebar?: boolean
  navbar?: boolean
  showFooter?: boolean
  search?: boolean
  searchFilter?: boolean
  quickLaunch?: boolean
}
