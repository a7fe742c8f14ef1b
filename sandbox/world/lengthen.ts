/*
 * Stretches the first manager's lists to test long pages, by repeating existing rows with the
 * round number added to their ids and names. It changes the given world in place and returns the
 * same object. Chats come last because they are built from the visitors, which must have been
 * lengthened by then.
 */
import {createChats} from './chats';
import {newClient} from './clients';
import type {World} from './createWorld';

/** Adds copies of the rows until there are `length` of them. */
const fill = <Row>(rows: readonly Row[], length: number, copy: (row: Row, round: number) => Row) => {
  const all = [...rows];
  // Goes on where the originals end, so the round starts at 1: with 40 rows, i = 85 copies row 5
  // in round 2. An empty list stays empty, and one that is long enough gets no copies.
  for (let i = rows.length; i < length && rows.length > 0; i += 1) {
    all.push(copy(rows[i % rows.length] as Row, Math.floor(i / rows.length)));
  }
  return all;
};

/** Gives the test user as much data as a manager may have after thirty years. */
export const lengthen = (world: World): World => {
  const [manager] = world.managers;
  manager.clients = fill(manager.clients, 3000, (client, round) => {
    const {client_name, related_visitor_id, ...record} = client.record;
    const copy = newClient(`${client.id}${round}`, {
      ...record,
      client_name: `${client_name}${round}`,
      related_visitor_id: related_visitor_id && `${related_visitor_id}${round}`,
    });
    // The copy shares its holdings array with the original, so a change made in place shows in
    // both. Plans and memos get arrays of their own.
    copy.portfolio.holdings = client.portfolio.holdings;
    return {...copy, plans: [...client.plans], memos: [...client.memos]};
  });
  manager.visitors = fill(manager.visitors, 3000, (visitor, round) => ({
    ...visitor,
    id: `${visitor.id}${round}`,
    name: `${visitor.name}${round}`,
    remarkName: visitor.remarkName && `${visitor.remarkName}${round}`,
  }));
  manager.reports = fill(manager.reports, 400, (report, round) => ({
    ...report,
    report_id: `${report.report_id}${round}`,
    report_name: `${report.report_name}${round}`,
  }));
  manager.calculations = fill(manager.calculations, 400, (template, round) => ({
    ...template,
    templateId: `${template.templateId}${round}`,
    templateName: template.templateName && `${template.templateName}${round}`,
  }));
  manager.favourites.other_fund = world.funds
    .filter(({kind}) => kind.code !== 'HB')
    .slice(0, 300)
    .map(({code}) => code);
  world.chats = createChats(manager.userId, manager.visitors, 800);
  return world;
};
