using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>
/// Forwards the first pointer that goes down to the control scheme. While bubbles pop or fall, a press only makes the pressed bubble flinch. Presses that start during
/// a pause are ignored.
/// </summary>
public sealed class BoardPointer(ILevelControl control, Level level, IInputService input, IMiniGameManager game, Lifetime life) : IInitializable
{
    private int? _id;

    public void Initialize() => input.Listen(OnDown, OnMove, OnUp, life);

    private void OnDown(InputPointer pointer)
    {
        if (_id is not null || game.IsPaused)
            return;
        _id = pointer.Id;
        Forward(pointer.Position, control.Begin);
    }

    private void OnMove(InputPointer pointer)
    {
        if (pointer.Id != _id)
            return;
        // a path starts where the previous one ended, so a moving pointer's first point has been forwarded already
        foreach (var place in pointer.Path.Skip(pointer.Path.Count > 1 ? 1 : 0))
            Forward(place, control.Move);
    }

    private void OnUp(InputPointer pointer)
    {
        if (pointer.Id != _id)
            return;
        _id = null;
        if (!level.IsIdle && !game.IsPaused)
            level.Grid.FindSlot(pointer.Position - Camera.Screen / 2)?.Item?.Refuse();
        Forward(pointer.Position, control.End);
    }

    private void Forward(Vector2 position, Action<LevelGridSlot?, Vector2> how)
    {
        if (!level.IsIdle)
            return;
        var place = position - Camera.Screen / 2;
        how(level.Grid.FindSlot(place), place);
    }
}
