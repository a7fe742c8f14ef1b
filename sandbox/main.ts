/*
 * Starts the sandbox server on the environment's ports, then prints the test login.
 */
import {serve} from './serve';
import {TEST_ACCOUNT} from './world/managers';

const port = Number(process.env.PORT);

serve(port, {bundlerPort: Number(process.env.BUNDLER_PORT)}).then(() =>
  console.log(`Sign in as ${TEST_ACCOUNT.account}, password ${TEST_ACCOUNT.password}.`),
);
