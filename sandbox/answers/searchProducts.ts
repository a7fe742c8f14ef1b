/*
 * Answers the product search and the global search. Both filter the world's data by the query and
 * put the hits of each kind into a group with its own total and page. The global search builds the
 * groups for news and topics itself and takes the rest from the product search, so a requested
 * type limits both in the same way.
 */
import type {SearchAnswer, SearchGroup, SearchHit} from '../../src/core/api/products';
import {writeDate} from '../../src/core/texts/dates';
import {type Asked, pageOf} from '../operations';
import type {Fund} from '../world/funds';
import {matches, PRODUCT_KINDS} from '../world/productKinds';

/**
 * Takes the full list of hits, because the total and `has_more` are counted before paging. With 45
 * hits and 20 to a page, page 2 has more since 45 > 40, and page 3 has not.
 */
const group = (hits: SearchHit[], {page, size}: Asked['params']): SearchGroup => ({
  total: hits.length,
  has_more: hits.length > Number(page) * Number(size),
  products: pageOf(hits, page, size),
});

/** What is found of the kind that was asked for, or of all kinds. */
export const searchProducts = ({params, world, visitor}: Asked): SearchAnswer =>
  Object.fromEntries(
    Object.entries(PRODUCT_KINDS)
      .filter(([kind]) => !params.type || kind === params.type)
      .map(([kind, products]) => {
        // Favourites are looked up under the same kind as the products, so equal codes of
        // different kinds don't mix.
        const favourites = visitor?.favourites[kind] ?? [];
        const hits = products(world)
          .filter(matches(params.query))
          .map(({code, name, ...product}) => ({
            code,
            name,
            type: (product as Partial<Fund>).kind?.name,
            has_selected: favourites.includes(code),
          }));
        // The same page number applies to each kind, so a kind with few hits can have an empty
        // page while its total still counts them.
        return [kind, group(hits, params)];
      }),
  );

/** The global search finds news and topics too. */
export const searchEverything = (asked: Asked): SearchAnswer => {
  const {params, world} = asked;
  const {articles, topics} = world.news;
  // Without a type, every group is wanted.
  const isAsked = (kind: string) => !params.type || params.type === kind;
  // Article times are in seconds and `Date` expects milliseconds, hence the factor of 1000.
  const news = articles
    .filter(({title}) => title.includes(params.query))
    .map(({seq, title, time, isKyc}) => ({
      code: seq,
      name: title,
      time: writeDate(new Date(time * 1000), 'yyyy-MM-dd'),
      is_kyc: isKyc ? 'Y' : 'N',
    }));
  const subjects = topics.filter(({name}) => name.includes(params.query)).map(({id, name}) => ({code: id, name}));
  // Spreading `false` adds nothing, so a group that wasn't asked for is absent rather than empty.
  return {
    ...(isAsked('news') && {news: group(news, params)}),
    ...(isAsked('news_subject') && {news_subject: group(subjects, params)}),
    ...searchProducts(asked),
  };
};
