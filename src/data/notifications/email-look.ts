/** How the organisation's e-mails look. Older records lack some of it. */
export interface EmailLook {
  /** A picture from the library. */
  logoContentId?: string | null
  /** One that has just been uploaded, in place of it. */
  logoContentUrl?: string | null
  /** #rrggbb */
  accentColor?: string | null
  /** Markup. */
  additionalText?: string | null
  /** See `AdditionalTextPosition`. */
  additionalTextPosition?: string | null
}
