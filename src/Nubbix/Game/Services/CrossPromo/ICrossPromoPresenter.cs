namespace Nubbix.Game.Services.CrossPromo;

public interface ICrossPromoPresenter
{
    /// <summary>Ends when the player has seen a promotion in the advertisement's place; false if the advertisement may come.</summary>
    Task<bool> TryShowPromoInsteadInter(string placement);
}
