type FilterTypeConfig = {
  /** At most one option can be chosen. */
  isSingleSelection?: boolean;
  /** "不限" stands before the options. */
  hasSelectAllType?: boolean;
};

export const defaultFilterTypeConfig: Readonly<FilterTypeConfig> = {isSingleSelection: false, hasSelectAllType: false};

/** An option of a filter group. The id is what is chosen and sent; mostly it is the label itself. */
export class SubFilterType {
  constructor(
    public subFilterTypeId: string,
    public subFilterTypeValue: string,
  ) {}
}

/**
 * A filter group. In a filter table, `subFilterTypes` holds the group's options; in what the user has chosen, the ids of the
 * chosen options. To see whether any filter is set, the choice is compared with the default one as JSON. So both must have the
 * same fields in the same order.
 */
export class FilterType<Option extends SubFilterType | string = string> {
  isSingleSelection: boolean;
  hasSelectAllType: boolean;

  constructor(
    public filterTypeId: string,
    public filterTypeValue: string,
    public subFilterTypes: Option[],
    {isSingleSelection = false, hasSelectAllType = false}: FilterTypeConfig = defaultFilterTypeConfig,
    public eventId = '',
  ) {
    this.isSingleSelection = isSingleSelection;
    this.hasSelectAllType = hasSelectAllType;
  }
}

/** An issuer's name, or, where single products are chosen, the product. */
export type Issuer = string | {code: string; name: string};

/**
 * Takes what was chosen on the filter screen. `issuers` is null if the screen offers none, and undefined if none were given to
 * the screen and none chosen. `issuerAreas` is null if none is chosen, never an empty list.
 */
export type OnFilterTypePerform<ItsIssuer extends Issuer = string> = (
  filterTypes: FilterType[],
  issuers: ItsIssuer[] | null | undefined,
  issuerAreas: string[] | null,
) => void;
