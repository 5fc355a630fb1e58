import './libraries';
import 'expo-router/entry';
