import { startService } from '/work/wt/door/main/service/startService';
startService({ port: 4977, webRoot: '/work/wt/door/main/dist-web' }).then(({ origin }) => console.log(origin));
