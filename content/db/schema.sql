-- The game's database as it is shipped. Each table's rows stand in the file of its name: a row there is its `data`,
-- as it will be read; `state` has the data apart from the id, `sync_info` and `db_version` have plain columns.
--
-- Who plays already gets whatever changes here at the next start; db_version.json stays as it is. Only her own rows in
-- `state` stay: its columns must never change, and a state without a row here can't be saved. Every `id` is a primary
-- key: saving relies on it.

CREATE TABLE db_version (db_version_version INTEGER NOT NULL);
CREATE TABLE sync_info (sync_info_key TEXT PRIMARY KEY, sync_info_value TEXT NOT NULL);

-- `sync`: 0 as on the server, 1 waits to be sent, 2 is being sent.
CREATE TABLE state (state_id TEXT PRIMARY KEY, state_data TEXT NOT NULL, state_sync INTEGER NOT NULL DEFAULT 0);

-- What the server may replace.
CREATE TABLE achievement_config (achievement_config_id TEXT PRIMARY KEY, achievement_config_data TEXT NOT NULL);
CREATE TABLE category_config (category_config_id TEXT PRIMARY KEY, category_config_data TEXT NOT NULL);
CREATE TABLE collectible_config (collectible_config_id TEXT PRIMARY KEY, collectible_config_data TEXT NOT NULL);
CREATE TABLE event_config (event_config_id TEXT PRIMARY KEY, event_config_data TEXT NOT NULL);
CREATE TABLE wexo_config (wexo_config_id TEXT PRIMARY KEY, wexo_config_data TEXT NOT NULL);
CREATE TABLE general_parameter_config (general_parameter_config_id TEXT PRIMARY KEY,
  general_parameter_config_data TEXT NOT NULL);
CREATE TABLE item_config (item_config_id TEXT PRIMARY KEY, item_config_data TEXT NOT NULL);
CREATE TABLE item_group_config (item_group_config_id TEXT PRIMARY KEY, item_group_config_data TEXT NOT NULL);
CREATE TABLE leaderboard_config (leaderboard_config_id TEXT PRIMARY KEY, leaderboard_config_data TEXT NOT NULL);
CREATE TABLE rank_config (rank_config_id TEXT PRIMARY KEY, rank_config_data TEXT NOT NULL);
CREATE TABLE reward_config (reward_config_id TEXT PRIMARY KEY, reward_config_data TEXT NOT NULL);
CREATE TABLE reward_item_config (reward_item_config_id TEXT PRIMARY KEY, reward_item_config_data TEXT NOT NULL);
CREATE TABLE text_config (text_config_id TEXT PRIMARY KEY, text_config_data TEXT NOT NULL);

-- What grows while playing, shared with the server.
CREATE TABLE event_state (event_state_id TEXT PRIMARY KEY, event_state_data TEXT NOT NULL,
  event_state_sync INTEGER NOT NULL DEFAULT 0);
CREATE TABLE level_state (level_state_id TEXT PRIMARY KEY, level_state_data TEXT NOT NULL,
  level_state_sync INTEGER NOT NULL DEFAULT 0);
CREATE TABLE relationship_state (relationship_state_id TEXT PRIMARY KEY, relationship_state_data TEXT NOT NULL,
  relationship_state_sync INTEGER NOT NULL DEFAULT 0);
CREATE TABLE relationship_score_state (relationship_score_state_id TEXT PRIMARY KEY,
  relationship_score_state_data TEXT NOT NULL,
  relationship_score_state_sync INTEGER NOT NULL DEFAULT 0);
CREATE TABLE request_state (request_state_id TEXT PRIMARY KEY, request_state_data TEXT NOT NULL,
  request_state_sync INTEGER NOT NULL DEFAULT 0);
