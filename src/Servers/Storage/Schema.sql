-- Moments are Unix milliseconds. A column `reached` orders equal scores: the lower one was there first.

-- Whoever changes a table raises this version and the one in Database.cs, and adds a step to its Prepare that brings an older database up
-- to date. Without such a step the servers refuse it and do not start.
pragma user_version = 1;

create table meta (id text not null, sequence integer not null, residents_at integer not null);
insert into meta values (lower(hex(randomblob(16))), 1, 0);

-- Players of the game commands

create table players (
    id integer primary key,
    device blob unique,                      -- hashed; residents have none
    name text not null default 'Player',
    avatar integer not null default 0,
    frame integer not null default 0,
    badge integer not null default -1,
    effect integer not null default 0,
    info text not null default '',
    country text not null default '',
    seen integer not null,
    league integer,                          -- null until the weekly contest is joined
    weekly_sent integer not null default 0,
    may_join integer not null default 0,
    may_ask integer not null default 0
);
create view looks as select id, name, avatar, frame, badge, effect, info, country from players;

create table profiles (
    player integer primary key references players,
    blob text not null, version integer not null, app_version integer not null, platform integer not null
);

create table residents (
    player integer primary key references players,
    number integer not null unique, first_level integer not null, wins_a_day real not null, since integer not null
);

-- Boards

create table world_scores (
    player integer primary key references players,
    country text not null collate nocase, score integer not null, reached integer not null, time integer not null
);
create index world_order on world_scores (score desc, reached);
create index country_order on world_scores (country, score desc, reached);

create table month_scores (
    month integer not null, player integer not null references players,
    score integer not null, reached integer not null, time integer not null,
    primary key (month, player)
) without rowid;
create index month_order on month_scores (month, score desc, reached);

create table week_groups (id integer primary key, week integer not null, league integer not null, opened integer not null);
create index newest_group on week_groups (week, league);

create table week_seats (
    week integer not null, player integer not null references players,
    week_group integer not null references week_groups on delete cascade,
    score integer not null default 0, reached integer not null, claimed integer not null default 0,
    primary key (week, player)
) without rowid;
create index seats_of_group on week_seats (week_group);

-- Mail

create table mails (
    id text not null unique, receiver integer not null references players,
    sender integer not null, sender_name text not null, sender_avatar integer not null,
    title text not null, content text not null, time integer not null,
    read integer not null default 0, claimed integer not null default 0
);
create index mails_of_player on mails (receiver, time, read);

create table global_mail_marks (
    player integer not null references players, mail text not null,
    read integer not null default 0, claimed integer not null default 0,
    primary key (player, mail)
) without rowid;

-- Teams

create table teams (
    id integer primary key autoincrement,    -- never given twice: games remember it
    name text not null, folded_name text not null unique, description text not null, logo integer not null,
    country text not null collate nocase, size integer not null, level integer not null, founded integer not null,
    leader integer not null references players,
    members integer not null default 0, score integer not null default 0, helps integer not null default 0,
    reached integer not null default 0, last_stamp integer not null default 0
);
create index team_order on teams (score desc, reached);
create index team_country_order on teams (country, score desc, reached);
create view team_cards as
    select id, name, description, logo, country, size, level, founded, leader, members, score, helps, reached from teams;

create table members (
    player integer primary key references players,
    team integer not null references teams on delete cascade,
    level integer not null, helps integer not null default 0, reached integer not null
);
create index members_of_team on members (team);

create table chat_lines (
    team integer not null references teams on delete cascade, time integer not null,
    player integer not null references players, kind integer not null, text text not null,
    primary key (team, time)
) without rowid;

create table life_requests (
    id text primary key,
    player integer not null references members on delete cascade,
    team integer not null, time integer not null, closes integer not null
);
create index requests_of_team on life_requests (team, closes);
create index requests_of_player on life_requests (player);

create table lives (
    id text primary key, request text not null,
    giver integer not null references players, receiver integer not null references players,
    time integer not null, claimed integer not null default 0,
    unique (request, giver)
);
create index lives_of_player on lives (receiver, claimed, time);

create table event_cycles (
    team integer primary key references teams on delete cascade,
    started integer not null, ends integer not null, league integer not null
);

create table event_scores (
    player integer primary key references members on delete cascade,
    team integer not null references event_cycles on delete cascade,
    score integer not null default 0, reached integer not null, time integer not null, claimed integer not null default 0
);
create index scores_of_cycle on event_scores (team);
-- Who took part in their team's earlier cycles stands in event_veterans, which Prepare in Database.cs makes.

-- Accounts of the REST paths. Nothing links them to the players above.

create table accounts (
    id text primary key,
    username text not null, email text not null, display_name text not null, avatar text not null default '',
    last_login integer not null, created integer not null, updated integer not null,
    folded_username text not null unique, folded_email text unique, password blob,
    experience integer not null default 0, coins integer not null default 0, gems integer not null default 0,
    total_score integer not null default 0, games_played integer not null default 0, games_won integer not null default 0
);

create table identities (
    provider text not null, external_id blob not null,   -- hashed
    account text not null references accounts,
    primary key (provider, external_id)
) without rowid;

create table logins (
    access_token blob primary key, refresh_token blob unique,   -- both hashed
    account text not null references accounts, issued integer not null
);
create index logins_of_account on logins (account);

create table saves (account text primary key references accounts, document text not null, version text not null);

create table game_sessions (
    id text primary key, account text not null references accounts,
    mode text not null, settings text not null, started integer not null,
    ended integer, score integer, duration integer, data text
);

create table clans (
    id text primary key, name text not null, folded_name text not null, description text not null, logo text not null,
    max_members integer not null, private integer not null, leader text not null references accounts,
    created integer not null, updated integer not null
);

create table clan_members (
    account text primary key references accounts, id text not null,
    clan text not null references clans on delete cascade, joined integer not null, updated integer not null
);
create index members_of_clan on clan_members (clan);

create table board_entries (
    type text not null, clan text not null,   -- the clan is '' on a board for everyone
    account text not null references accounts, id text not null,
    score integer not null, reached integer not null, created integer not null, updated integer not null,
    primary key (clan, account, type)
);
create index entry_order on board_entries (type, clan, score desc, reached);

create view clan_cards as
    select id, name, description, logo, max_members, private, leader, created, updated,
        (select count(*) from clan_members where clan = clans.id) as members,
        (select min(coalesce(sum(score), 0), 2147483647) from board_entries where clan = clans.id) as score
    from clans;

create table cups (id text primary key, created integer not null, expires integer not null, metadata text not null);
create index open_cups on cups (expires);
create view cup_cards as select *, (select count(*) from cup_seats where cup = cups.id) as players from cups;

create table cup_seats (
    cup text not null references cups, account text not null references accounts,
    score integer not null default 0, reached integer not null, metadata text not null, completed integer not null default 0,
    primary key (cup, account)
);
create index seats_of_account on cup_seats (account);

create table cup_records (
    account text primary key references accounts,
    last_score integer not null, last_metadata text not null, last_played integer not null,
    best_score integer not null, best_metadata text not null
);
