/** What editors may do with a playlist, and which files it takes. */
export interface Restrictions {
  changes: EditorRestriction[]
  contentTypes: ContentRestriction[]
}

export interface EditorRestriction {
  /** The kind of change, such as "addContent". */
  id: string
  /** Whether editors may make it. */
  allowed: boolean
  /** Whether it waits for a publisher. */
  reqApproval: boolean
  /** Follows from another one, and can't be changed itself. */
  disabled?: boolean
}

export interface ContentRestriction {
  name: string
  /** All that there are: "JPG", "PNG". */
  formats: readonly string[]
  /** Those that the playlist takes. */
  selectedFormats: string[]
}

/**
 * Lets editors make a kind of change, or not. Whoever may not add content can't add folders of it either, and has
 * nothing that could wait for approval.
 */
export function editorApprovalChange(
  changes: readonly EditorRestriction[],
  id: string,
  allowed: boolean,
): EditorRestriction[] {
  const changed = changes.map((one) => (one.id === id ? { ...one, allowed } : one))
  if (id !== 'addContent') return changed
  return changed.map((one) => ({
    ...one,
    ...(one.id === 'addFolders' && { allowed, disabled: !allowed }),
    ...(!allowed && { reqApproval: false }),
  }))
}
