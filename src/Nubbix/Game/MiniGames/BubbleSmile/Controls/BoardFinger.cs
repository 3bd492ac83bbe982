/*
 * Follows one pointer from press to release and passes its positions to the level's control
 * scheme. OnDown claims the pointer by its id, and OnMove and OnUp ignore other ids. The three
 * handlers go through Tell, which drops a position while the board is busy or the game is paused.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>Forwards the first pointer that goes down to the control scheme. Presses that start during a pause are ignored.</summary>
public sealed class BoardFinger(ILevelControl control, Level level, IInputService input, IMiniGameManager game, Lifetime life) : IInitializable
{
    private int? _id;

    public void Initialize() => input.Listen(OnDown, OnMove, OnUp, life);

    private void OnDown(InputPointer pointer)
    {
        if (_id is not null || game.IsPaused)
            return;
        _id = pointer.Id;
        Tell(pointer.Position, control.Begin);
    }

    private void OnMove(InputPointer pointer)
    {
        if (pointer.Id != _id)
            return;
        foreach (var place in pointer.Path)
            Tell(place, control.Move);
    }

    private void OnUp(InputPointer pointer)
    {
        if (pointer.Id != _id)
            return;
        // Freed before Tell, which may drop the call, so the next press is accepted either way.
        _id = null;
        Tell(pointer.Position, control.End);
    }

    private void Tell(Vector2 position, Action<LevelGridSlot?, Vector2> how)
    {
        if (!level.IsIdle || game.IsPaused)
            return;
        // Moves the origin to the screen's centre: on a 1000 by 2000 screen, (700, 1000) becomes
        // (200, 0).
        var place = position - Camera.Screen / 2;
        how(level.Grid.FindSlot(place), place);
    }
}
