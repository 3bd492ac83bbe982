namespace Nubbix.Game.MiniGames.Plank.States;

public abstract class PlankState : BaseState;
