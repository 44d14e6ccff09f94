import type * as React from 'react';
import { StyleSheet } from 'react-native';
import { Avatar } from '../../ui/avatar/Avatar';
import { ListItemCard, type ListItemCardProps } from '../../ui/list/ListItemCard';

export interface TeamPersonItem {
  id: string | number;
  name: string;
  avatar?: string | null;
  inGameId?: string | null;
  isVerified?: boolean;
  isOnline?: boolean;
  /** Addresses of pictures. */
  icons?: readonly string[];
  onClick?: () => void;
}

type TeamPersonRowProps = { item: TeamPersonItem } & Pick<ListItemCardProps, 'role' | 'menu' | 'footer'> & {
    children?: React.ReactNode;
  };

/** Everybody who has to do with a team looks the same in its lists. */
export const TeamPersonRow = ({ item, ...props }: TeamPersonRowProps) => (
  <ListItemCard
    id={item.id}
    name={item.name}
    subtitle={item.inGameId}
    isVerified={item.isVerified}
    isOnline={item.isOnline}
    icons={item.icons}
    avatar={<Avatar gradient source={{ uri: item.avatar }} style={styles.avatar} />}
    onClick={item.onClick}
    {...props}
  />
);

const styles = StyleSheet.create({ avatar: { width: 60, height: 60 } });
