/** What somebody has chosen for themselves. It follows them to every device. */
export interface UserPreference {
  /** The key of a language, such as "en-gb". "auto" and nothing mean English. */
  defaultLanguage?: string
  /** Where the client opens: "Console" or "EmployeeApp". */
  landingView?: string
  /** In which temperatures are shown: "C" or "F". */
  temperatureUnit?: string
  /** What single screens keep here. */
  additionalProperties?: {
    digest?: unknown
    /** By the id of a connection to an outside search. */
    searchIntegrations?: Record<string, { dismissed: boolean }>
  }
}
