/** What somebody has chosen for themselves. It follows them to every device. */
export interface UserPreference {
  /** The language of the employee app. "auto" and nothing mean English. */
  defaultLanguage?: string
  /** Where the client opens: "Console" or "EmployeeApp". */
  landingView?: string
}
