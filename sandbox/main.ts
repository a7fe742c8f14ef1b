import {serve} from './serve';

const port = Number(process.env.PORT);

serve(port, {bundlerPort: Number(process.env.BUNDLER_PORT)});
