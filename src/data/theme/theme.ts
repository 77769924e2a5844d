/** How an account looks: the employee app under `portal`, the administrators' console under `console`. */
export interface AccountTheme {
  portal: {
    /** The account's own colours. */
    accentColor?: string
    secondaryAccentColor?: string
  }
  console: {
    companyLogo?: { contentUrl?: string }
    navigationBarColor?: string
  }
}
