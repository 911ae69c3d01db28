using System.Numerics;
using Game.General;
using Quorvel.Core.Tasks;

namespace Game.Hall;

/// <summary>The player's figure in the lobby, with its pet. It turns when dragged, and now and then both show what they can do.</summary>
public sealed class LobbyFigure : IL_UIBase
{
    const float animInterval = 15, petAnimInterval = 10;

    /// <summary>Taps that follow faster count as one.</summary>
    const float TapTime = .25f;

    const float FadeTime = .25f;

    int mContainerID;
    RawImage roleImage = null!;
    float timer, petTimer;
    bool isClick;

    /// <summary>Runs when the player taps the figure.</summary>
    public Action? OnTap { get; set; }

    public ModelContainer m_ModelContainer { get; private set; } = null!;

    protected override void Created()
    {
        base.Created();
        mContainerID = RoleModelManager.NewContainer(isNeedCamera: true);
        m_ModelContainer = RoleModelManager.Get(mContainerID)!;
        m_ModelContainer.Shadow = true;
        roleImage = SceneObject.Find<RawImage>("3DUI/RoleImage")!;
        roleImage.Texture = m_ModelContainer.CameraTexture;
        roleImage.Color = Color.White.WithAlpha(0);
        // The painted scene has hardly any perspective, so the camera stands far away.
        m_ModelContainer.RoleUICamera!.LocalPosition = new(0, .546f, 3.78f);
        m_ModelContainer.RoleUICamera.GetComponent<Camera>()!.FieldOfView = 18.2f;
        GetComponent<RotateModel>()!.OnClickRole = Tap;
        ScreenManager.Listen(this, OnScreenEvent);
        PetManager.Listen(this, OnPetEvent);
    }

    protected override void Destroyed() => RoleModelManager.DelContainer(mContainerID);

    /// <summary>
    /// Brings the figure that the player has created, in its clothes.
    /// These come with the role list; until then there is nobody to see.
    /// </summary>
    public void Refresh(int createRoleId)
    {
        if (createRoleId == 0)
            return;
        if (m_ModelContainer.Sex != createRoleId)
        {
            m_ModelContainer.ChangeRole(createRoleId, sit: false);
            LocalPlayerData.Set(LocalPlayerData.DressedFigure, createRoleId);
            var turning = GetComponent<RotateModel>()!;
            turning.uiControl = Transform.Find("3DUI/CheckArea");
            turning.gameModel = m_ModelContainer.Role;
        }
        m_ModelContainer.RefreshMyData(ModelContainer.FigureLayer);
        if (roleImage.Color.A == 0 && RoleManager.GetRole(createRoleId) != null)
            roleImage.FadeTo(1, FadeTime);
    }

    protected override void EachFrame()
    {
        var passed = Scene.Current.Time.Delta;
        if (m_ModelContainer.RoleAnim is { } figure && figure.IsPlaying(AnimType.Stand_Standby) && (timer += passed) >= animInterval)
        {
            timer = 0;
            figure.RandomPlay(AnimType.Stand_Exhibition, isStayStandby: true).Begin();
        }
        if (m_ModelContainer.PetAnim is { State.Name: "Standby" } pet && (petTimer += passed) >= petAnimInterval)
        {
            petTimer = 0;
            pet.Play("Show");
        }
    }

    void Tap()
    {
        if (isClick)
            return;
        isClick = true;
        OnTap?.Invoke();
        ILInvoke(() =>
        {
            isClick = false;
            if (m_ModelContainer.RoleAnim?.IsPlaying(AnimType.Stand_Standby) == true)
                timer = animInterval;
        }, TapTime);
    }

    void OnPetEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnPetOnFight && m_ModelContainer.Role.IsAlive())
            m_ModelContainer.RefreshPet();
    }

    /// <summary>Whoever comes back to the lobby finds the figure facing the front.</summary>
    void OnScreenEvent(DataEvent change, object? data) => m_ModelContainer.Role?.Transform.LocalRotation = Quaternion.Identity;
}
