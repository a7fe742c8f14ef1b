import type {ClientListSection} from '../../../core/api/clients';
import type {PortfolioProfile} from '../../../core/api/portfolios';

/** What the portfolios have earned, by portfolio code. */
export type Profits = Partial<Record<string, PortfolioProfile>>;

/**
 * The rows with the newest figures of their portfolios. A client whose portfolio isn't in `profits` gets no figures. If `profits`
 * is empty, the server hasn't computed any yet, and the rows keep theirs.
 */
export const withFigures = (sections: ClientListSection[], profits: Profits): ClientListSection[] =>
  Object.keys(profits).length === 0
    ? sections
    : sections.map((section) => ({
        ...section,
        data: section.data.map((client) => {
          const profit = profits[client.portfolio_code ?? ''];
          return {...client, portfolio_ext: client.portfolio_ext && profit ? {...client.portfolio_ext, ...profit} : {}};
        }),
      }));
