namespace Quellmoor.Game;

/// <summary>A page of the hero window, about the hero that it shows. It rises into place and sinks away.</summary>
public abstract class UiHeroTabWindow : UiBaseWindow
{
    protected UiHeroDetailPopupWindow HeroWindow => Owner.GetAbove<UiHeroDetailPopupWindow>()!;

    protected int HeroIdx => HeroWindow.HeroIdx;

    public override void Open()
    {
        base.Open();
        UiTweenWindowLoading.OpenModal(Owner);
        RefreshWindow();
    }

    public override void Quit()
    {
        HeroWindow.OnClickCloseTab(this);
        HeroWindow.SetCostTypes();
        UiTweenWindowLoading.CloseModal(Owner, base.Quit);
    }
}
